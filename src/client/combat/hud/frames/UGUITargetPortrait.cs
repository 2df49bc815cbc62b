/*
 * Keeps the target frame in step with the current target, by events for a change of target and by
 * a refresh in every update while there is one. UpdatePortrait compares the target with the node
 * it already watches: a new one goes through TakeUp, which ends the old watches, starts new ones
 * and reads the effects. A selected building has no node and is drawn once, so a flag makes
 * OnUpdate look for its disappearance. The texts last written are remembered, to spare the labels
 * needless work.
 */
namespace Zuvan;

/// <summary>How the target frame marks one value of "mobType".</summary>
/// <param name="Mobtype">The value.</param>
/// <param name="mark">Stands on both sides of the name.</param>
/// <param name="additionalImage">Shown in the frame's mob-type image.</param>
public sealed record TargetMobTyp(int Mobtype, string mark = "", Sprite? additionalImage = null);

/// <summary>The frame of the current target. Its bars are stat bars of their own.</summary>
public sealed partial class UGUITargetPortrait : Component
{
    public Label name = null!, levelText = null!, TMPDescriptionText = null!, TMPSpeciesText = null!;
    public Image portrait = null!, agroImage = null!, mobTypeImage = null!, LightImage = null!;
    public Sprite friendlyImage = null!, neutralImage = null!, enemyImage = null!;
    public Color friendlyNameColour = Color.Green, neutralNameColour = new(1, 235 / 255f, 4 / 255f), enemyNameColour = Color.Red;

    /// <summary>
    /// Governs only the marks around the name; the mob-type image appears either way.
    /// </summary>
    public bool mobTypeAddStars;
    public List<TargetMobTyp> mobtypeDefinition = [];

    /// <summary>
    /// Holds the last known level, which stands in when a target has none.
    /// </summary>
    int level = 1;
    /// <summary>
    /// Has to be set before ShowName, and is also what the report panel receives.
    /// </summary>
    string mName = "";
    Sprite? defaultPortrait;

    /// <summary>The node whose properties are watched, which is the target's from the first refresh on.</summary>
    ZuvanObjectNode? node;

    /// <summary>
    /// Belong to the current node and have to be ended whenever it changes.
    /// </summary>
    [Transient]
    Subscription[] watches = [];

    // The frame is refreshed every frame, and must not build its texts every time.
    (string Mark, string Name, Color Colour)? writtenName;
    /// <summary>
    /// Null at first, so the first level is written whatever it is.
    /// </summary>
    int? writtenLevel;

    public static string ToRGBHex(Color colour) => ColorTypeConverter.ToRGBHex(colour);

    public static byte ToByte(float channel) => ColorTypeConverter.ToByte(channel);

    public void Show()
    {
        CanvasGroup group = Owner.GetOrAdd<CanvasGroup>();
        group.SetVisible(true);
        group.IgnoreParents = true;
    }

    public void Hide()
    {
        // The frame is made invisible and lets the pointer through, but its object stays active,
        // so updates and events still reach it and can show it again.
        CanvasGroup group = Owner.GetOrAdd<CanvasGroup>();
        group.Alpha = 0;
        group.BlocksPointer = false;
    }

    public void UpdatePortrait()
    {
        if (ClientAPI.GetTargetObject() is not { } target)
        {
            Hide();
            return;
        }

        // A new target is taken up without a look at its death. Only on a later refresh does a
        // dead one lose the targeting, and then nothing more is drawn.
        if (node != target)
        {
            TakeUp(target);
        }
        else if (target.CheckBooleanProperty("deadstate"))
        {
            ClientAPI.SetTarget(ZuvanWorldManager.NoTarget);
            return;
        }

        UpdateLeval();
        // The name has to be settled before ShowName runs in the next step.
        mName = target.Properties.String("displayName", null) ?? target.Name;
        // The two arguments do work of their own: they set the mob-type image, the hostility sign
        // and the light before the name is written.
        ShowName(ShowMobType(target), ShowReaction(target));
        TMPDescriptionText.Text = target.Properties.String("subTitle", "");
        TMPSpeciesText.Text = target.Properties.String("species", "");
        ShowPortrait(target);
        menuPopupButton.Owner.Active = target.CheckBooleanProperty(UserFlag);
    }

    public void UpdateLeval()
    {
        level = ClientAPI.GetTargetObject()?.Properties.Int("level", level) ?? level;
        // The assignment inside the text records the level just written, so the next refresh with
        // the same level skips the label.
        if (writtenLevel != level)
            levelText.Text = $"{writtenLevel = level}";
    }

    protected override void OnCreate() => Hide();

    protected override void OnStart()
    {
        // Kept from the scene, before ShowPortrait puts in the picture of a target.
        defaultPortrait = portrait.Sprite;
        this.Listen(ClientEvents.PlayerTargetChanged, OnTargetChanged);
        this.Listen(ClientEvents.ObjectTargetChanged, OnObjectTargetChanged);
        this.Listen(ClientEvents.EffectIconUpdate, CheckEffects);
        // A target chosen before the start sends no further event; the next update fills in the
        // rest.
        if (ClientAPI.GetTargetObject() is not null)
            Show();
    }

    protected override void OnUpdate()
    {
        if (ClientAPI.GetTargetObject() is not null)
        {
            UpdatePortrait();
        }
        else if (node is not null)
        {
            // Clears the node, so this branch runs once for each lost target and not in every
            // update.
            LetGo();
            ClearEffects();
        }
        else if (showsBuilding && Building is null)
        {
            // The building's selection is gone with no target in its place, so the frame resets as
            // for any change of target.
            OnTargetChanged();
        }
    }

    void OnTargetChanged()
    {
        // Undoes what a building changed: the flag, the hidden level badge and the repair hint.
        showsBuilding = false;
        levelBadge.Active = true;
        repairHint.Active = false;
        if (ClientAPI.GetTargetObject() is null)
        {
            ClearEffects();
            Hide();
        }
        else
        {
            Show();
            UpdatePortrait();
        }

        // The open entries were chosen for the previous target.
        SetMenuOpen(false);
    }

    void OnObjectTargetChanged()
    {
        // A selected building takes the frame. If there is none but an ordinary target exists,
        // nothing needs doing, as OnUpdate already refreshes it.
        if (Building is not null)
        {
            Show();
            UpdatePortraitClaimObject();
        }
        else if (ClientAPI.GetTargetObject() is null)
        {
            OnTargetChanged();
        }
    }

    void TakeUp(ZuvanObjectNode target)
    {
        // The old watches end first, or changes on the previous target would go on refreshing the
        // frame.
        LetGo();
        node = target;
        watches =
        [
            this.Watch(target, "effects", CheckEffects),
            this.Watch(target, "level", UpdateLeval),
            this.Watch(target, "reaction", UpdatePortrait),
            this.Watch(target, "aggressive", UpdatePortrait),
        ];
        ChooseEntriesFor(target);
        // Shows the effects that the target already has, without waiting for a change.
        CheckEffects();
    }

    void LetGo()
    {
        // Has to run before the array is replaced, because nothing else holds these subscriptions
        // to end them.
        Array.ForEach(watches, watch => watch.End());
        node = null;
        watches = [];
    }

    /// <summary>Gives the mark that goes with the type.</summary>
    string ShowMobType(ZuvanObjectNode target)
    {
        TargetMobTyp? match = null;
        if (target.Properties.TryGet("mobType", out int type))
        {
            // The loop does not stop at a match, so of two definitions for the same type the later
            // one counts.
            foreach (TargetMobTyp entry in mobtypeDefinition)
                match = entry.Mobtype == type ? entry : match;
        }

        // Without a match both lines clear what an earlier target left in the image.
        mobTypeImage.Sprite = match?.additionalImage;
        mobTypeImage.Enabled = match?.additionalImage is not null;
        return mobTypeAddStars ? match?.mark ?? "" : "";
    }

    /// <summary>Gives the colour that goes with the reaction.</summary>
    Color ShowReaction(ZuvanObjectNode target)
    {
        bool reacts = target.Properties.TryGet("reaction", out int reaction);
        // An aggressive target counts as hostile even with a reaction of 5, but without a reaction
        // value it is never hostile: it gets a white name and no light.
        bool hostile = reacts && (reaction < 0 || target.CheckBooleanProperty("aggressive"));
        agroImage.Enabled = hostile;
        LightImage.Enabled = reacts;
        if (!reacts)
            return Color.White;

        (LightImage.Sprite, Color colour) = hostile ? (enemyImage, enemyNameColour)
            : reaction > 0 ? (friendlyImage, friendlyNameColour)
            : (neutralImage, neutralNameColour);
        return colour;
    }

    void ShowName(string mark, Color colour)
    {
        // Mark, name and colour are compared together, so a change in one of them is enough to
        // write the label again.
        if (writtenName == (mark, mName, colour))
            return;
        writtenName = (mark, mName, colour);
        // The mark * and the name Wolf give * Wolf *, with the colour on the name alone. The name
        // is escaped so that it cannot pass for label markup.
        name.Text = $"{mark} <{ToRGBHex(colour)}>{RichText.Escape(mName)}</color> {mark}";
    }

    void ShowPortrait(ZuvanObjectNode target)
    {
        // Until the target's model exists the frame keeps its present picture; a later refresh
        // replaces it.
        if (target.GameObject is not null)
        {
            portrait.Sprite = PortraitManager.PortraitOf(target) ?? defaultPortrait;
            portrait.Enabled = true;
        }
    }
}
