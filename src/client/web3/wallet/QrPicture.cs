using System.Collections;
using QRCoder;

namespace Zuvan;

static class QrPicture
{
    const int Size = 1024;

    /// <summary>The encoder builds its tables at first use, which takes several frames' time. Safe from any thread.</summary>
    public static void Prepare() => QRCodeGenerator.GenerateQrCode(new string('x', 180), QRCodeGenerator.ECCLevel.M).Dispose();

    /// <summary>Black on white, with every module the same whole number of pixels.</summary>
    public static Texture Of(string text)
    {
        using QRCodeData code = QRCodeGenerator.GenerateQrCode(text, QRCodeGenerator.ECCLevel.M);
        List<BitArray> rows = code.ModuleMatrix;
        int module = Size / rows.Count, margin = (Size - module * rows.Count) / 2;
        var pixels = new Color32[Size * Size];
        Array.Fill(pixels, Color.White);
        for (int y = 0; y < module * rows.Count; y++)
        {
            for (int column = 0; column < rows.Count; column++)
            {
                if (rows[y / module][column])
                    pixels.AsSpan((margin + y) * Size + margin + column * module, module).Fill(Color.Black);
            }
        }

        return new(Size, Size, pixels) { Name = "Pairing code" };
    }
}
