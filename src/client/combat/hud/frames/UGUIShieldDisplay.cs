namespace Zuvan;

/// <summary>What is left of one of the player's shields: the damage that it can absorb, and the hits that it can take.</summary>
public sealed class UGUIShieldDisplay : Component
{
    /// <summary>The most that a shield absorbs when it only counts hits.</summary>
    const int NoAmount = -1;

    public SceneObject amountObject = null!, hitCountObject = null!;

    /// <summary>The images show what is left.</summary>
    public Image imageAmountFill = null!, imageHitCountFill = null!;

    /// <summary>The sliders show what is used up.</summary>
    public Slider? sliderAmountFill, sliderHitCountFill;

    public Label amountText = null!, hitCountText = null!;
    public string shieldName = "";
    public CanvasGroup canvasGroup = null!;

    public void HandleShieldListUpdate(Props props)
    {
        if (props.String("name") != shieldName)
            return;
        int sMax = props.Int("sMax");
        int sCur = props.Int("sCur");
        int cMax = props.Int("cMax");
        int cCur = props.Int("cCur");
        ZuvanLogger.LogDebugMessage($"Shield {shieldName} sMax={sMax} sCur={sCur} cMax={cMax} cCur={cCur}");

        ShowPart(sCur, sMax, imageAmountFill, sliderAmountFill, amountText);
        ShowPart(cCur, cMax, imageHitCountFill, sliderHitCountFill, hitCountText);
        amountObject.Active = (sCur > 0 || sMax < 1) && sMax != NoAmount;
        hitCountObject.Active = cCur > 0;
        bool isUsedUp = (sCur == 0 && sMax > 0) || (cCur == 0 && cMax > 0);
        canvasGroup.Alpha = isUsedUp ? 0 : 1;
    }

    protected override void OnStart()
    {
        this.ListenToServer("shieldUpdate", HandleShieldListUpdate);
        canvasGroup.Alpha = 0;
        ClearPart(amountObject, imageAmountFill, sliderAmountFill);
        ClearPart(hitCountObject, imageHitCountFill, sliderHitCountFill);
    }

    static void ShowPart(int left, int most, Image? image, Slider? slider, Label? text)
    {
        if (most <= 0)
            return;
        float share = (float)left / most;
        image?.FillAmount = share;
        slider?.Value = 1 - share;
        text?.Text = $"{left} / {most}";
    }

    static void ClearPart(SceneObject? part, Image? image, Slider? slider)
    {
        part?.Active = false;
        image?.FillAmount = 0;
        slider?.Value = 0;
    }
}
