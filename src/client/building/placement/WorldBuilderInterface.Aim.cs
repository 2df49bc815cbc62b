namespace Zuvan;

// Where the reticle goes.
public sealed partial class WorldBuilderInterface
{
    const float PlacementReach = 200;

    /// <summary>What the placement ray can hit.</summary>
    public LayerMask collisionPlacementLayer;

    public bool snap = true;

    /// <summary>The steps for an object that has none of its own.</summary>
    public float snapGap = 0.5f, verticalMovementAmount = 0.5f;

    /// <summary>Degrees for a notch of the wheel.</summary>
    public float rotationAmount = 90;

    /// <summary>How high over the terrain an object may be joined to another's side; 0 or less for any height.</summary>
    public float baseOverTerrainThreshold = 1;

    readonly PlacementRules rules = new();

    /// <summary>Of the last hit inside the claim.</summary>
    Vector3 hitPoint, hitNormal;

    /// <summary>What the last ray hit, wherever that was.</summary>
    [Transient]
    SceneObject? hitObject;

    /// <summary>It carries over to the next placement.</summary>
    float currentVerticalOffset;

    /// <summary>Casts the placement ray. True when it hit inside the active claim.</summary>
    public bool GetHitLocation()
    {
        CastHit? hit = AbilityCommand.UnderPointer(collisionPlacementLayer, PlacementReach);
        hitObject = hit?.Object;
        if (hit is not { } found || Builder.ActiveClaim is not { } claim)
            return false;
        if (claim.sizeX != 0 && !KnownClaims.InsideClaimArea(claim, found.Point))
            return false;
        hitPoint = found.Point;
        hitNormal = found.Normal;
        return true;
    }

    public bool IsLegalClaimObjectPlacement() =>
        reticle is not null && Builder.ActiveClaim is { } claim && rules.Allow(claim, reticle.Rules, hitObject.OrNone, hitNormal);

    public void SwitchWheelMode()
    {
        MouseWheelBuildMode =
            MouseWheelBuildMode == MouseWheelBuildMode.Rotate ? MouseWheelBuildMode.MoveVertical : MouseWheelBuildMode.Rotate;
        UGUIWorldBuilder.Instance?.ShowEditMode();
    }

    static float Snapped(float value, float step) => step > 0 ? MathF.Round(value * (1 / step)) / (1 / step) : value;

    // It is judged where it stands after this frame's move, because that is the place that a click sends.
    void Carry(Reticle held, Claim claim)
    {
        held.Body.Active = true;
        List<Joint> joints = GetHitLocation() ? Joint.Near(hitPoint, held.Rules, claim) : [];
        TurnWheel(held, Math.Sign(Input.Axis("Mouse ScrollWheel")));
        bool legal = joints.Count > 0 ? MoveToJoint(held, joints) : MoveToPointer(held, claim);
        held.Judge(legal);
        if (legal)
            held.Rules.ResetHighlight();
        else
            held.Rules.HighlightError();

        if (Hotkeys.WasPressed(Key.LeftShift))
        {
            SwitchWheelMode();
            bool rotates = MouseWheelBuildMode == MouseWheelBuildMode.Rotate;
            ClientAPI.Write(rotates ? "Changed to Rotate Mode" : "Changed to Move Vertical Mode");
        }

        if (!Input.WasPressed(Key.Mouse0))
            return;
        SpentPress.Note();
        if (!legal)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "That object cannot be placed there");
        else if (held.IsMove)
            SendMove(held.Rules);
        else
            SendPlacement(held);
    }

    void TurnWheel(Reticle held, int notch)
    {
        if (notch == 0)
            return;
        float step = held.Rules.verticalSnapDistance > 0 ? held.Rules.verticalSnapDistance : verticalMovementAmount;
        if (MouseWheelBuildMode == MouseWheelBuildMode.Rotate && held.IsAtEdge)
            held.FacesIn = !held.FacesIn;
        else if (MouseWheelBuildMode == MouseWheelBuildMode.Rotate)
            held.Yaw -= notch * rotationAmount;
        else
            currentVerticalOffset += notch * step;
    }

    /// <summary>True when it may stand there.</summary>
    bool MoveToPointer(Reticle held, Claim claim)
    {
        held.IsAtEdge = false;
        bool isLowEnough = !KnownClaims.InsideClaimArea(claim, hitPoint) || MoveToHit(held);
        return isLowEnough && IsLegalClaimObjectPlacement();
    }

    /// <summary>Takes the first that has room for it. False when none has, and it shows at the nearest.</summary>
    bool MoveToJoint(Reticle held, List<Joint> joints)
    {
        foreach (Joint joint in joints)
        {
            if (MoveToJoint(held, joint))
                return true;
        }

        MoveToJoint(held, joints[0]);
        return false;
    }

    // The pointer counts as being exactly there, so that all the rules for a place go on applying.
    bool MoveToJoint(Reticle held, Joint joint)
    {
        (hitObject, hitPoint, hitNormal) = (joint.Foundation.Owner, joint.Point, joint.Normal);
        held.IsAtEdge = joint.Yaw is not null;
        if (joint.Yaw is { } outward)
            held.Yaw = outward + (held.FacesIn ? 180 : 0);
        return MoveToHit(held) && !joint.IsTaken && IsLegalClaimObjectPlacement();
    }

    /// <summary>False when that leaves it too high above the terrain.</summary>
    bool MoveToHit(Reticle held)
    {
        Vector3 point = snap ? OnGrid(held.Rules) : hitPoint;
        float? wallYaw = PlacementRules.YawAlong(hitNormal);
        bool joins = held.Rules.placementType == BuildObjectPlacementType.Terrain
            && hitObject?.GetInParents<ClaimObject>() is not null;
        if (joins && wallYaw is not null)
            point = hitObject!.Position + Vector3.Round(hitNormal) * GetSizeOfBase(held.Body).Size;

        held.Body.Position = point;
        if (held.Rules.autoRotateToHitNormal && wallYaw is { } yaw)
            held.Yaw = yaw;

        bool isTooHigh = joins && baseOverTerrainThreshold > 0
            && point.Y - baseOverTerrainThreshold > Terrain.At(point)?.HeightAt(point);
        if (isTooHigh)
            ZuvanLogger.LogDebugMessage("Too high above terrain");
        return !isTooHigh;
    }

    Vector3 OnGrid(ClaimObject placed)
    {
        float gap = placed.horizontalSnapDistance > 0 ? placed.horizontalSnapDistance : snapGap;
        float height = Snapped(hitPoint.Y + currentVerticalOffset, placed.verticalSnapDistance);
        return new(Snapped(hitPoint.X, gap), height, Snapped(hitPoint.Z, gap));
    }
}
