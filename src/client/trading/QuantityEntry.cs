namespace Zuvan;

/// <summary>A field and a slider that show the same quantity, from 1 up.</summary>
public readonly struct QuantityEntry(InputField input, Slider slider)
{
    public int Typed => int.TryParse(input.Text, out int typed) ? Math.Max(typed, 1) : 1;

    public void TakeFromSlider() => input.SetTextSilently($"{(int)slider.Value}");

    /// <summary>Neither control reports the change. A field that is being typed in is only cut, until the edit ends.</summary>
    public void Show(int quantity, int most)
    {
        // A slider reports a value that its new range cuts.
        slider.SetSilently(slider.Min);
        slider.Max = most;
        slider.SetSilently(quantity);
        if (!input.IsFocused || Typed > quantity)
            input.SetTextSilently($"{quantity}");
    }
}
