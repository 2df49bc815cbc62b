namespace Vorlesk.Content;

/// <summary>Keeps a canvas in the world from filling the screen as it comes near the camera.</summary>
sealed class NearShrink : Component
{
    const float FullSizeFrom = 5.5f;

    Vector3 fullScale;
    Canvas? canvas;

    protected override void OnStart()
    {
        fullScale = Owner.LocalScale;
        canvas = Get<Canvas>();
    }

    protected override void OnLateUpdate()
    {
        if (canvas is not { Enabled: true } || Camera.Main?.Owner is not { } eye)
            return;
        float depth = Vector3.Dot(Owner.Position - eye.Position, eye.Forward);
        Owner.LocalScale = fullScale * Math.Clamp(depth / FullSizeFrom, 0.1f, 1);
    }
}
