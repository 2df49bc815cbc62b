namespace Zuvan;

/// <summary>A progress bar that is a share of its track's width. Of each pair of amounts, the first is the present one.</summary>
public sealed class SliderManager : Component
{
    public UiRect sliderBar = null!, parentSlider = null!;

    /// <summary>The bar is never narrower than it is high, so that its round ends stay whole.</summary>
    public void setSlider(int min, int max)
    {
        if (IsInOrder(min, max))
            Fill(min, max, keepEnds: true);
    }

    public void setSliderFloat(float min, float max)
    {
        if (IsInOrder(min, max))
            Fill(min, max, keepEnds: false);
    }

    static bool IsInOrder<T>(T min, T max)
        where T : INumber<T>
    {
        if (min > max)
            Log.Error($"{min}=min cannot be greater than max={max}!");
        return min <= max;
    }

    void Fill(float amount, float full, bool keepEnds)
    {
        parentSlider.LayOutNow();
        float share = full == 0 ? 0 : amount / full;
        sliderBar.Width = MathF.Max(share * parentSlider.Width, keepEnds ? sliderBar.Height : 0);
    }
}
