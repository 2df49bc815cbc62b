using System.Collections;
using QRCoder;

namespace Zuvan;

static class QrPicture
{
    const int Size = 1024;

    public static QRCodeData Encode(string text) => QRCodeGenerator.GenerateQrCode(text, QRCodeGenerator.ECCLevel.M);

    /// <summary>Black on white, with every module the same whole number of pixels.</summary>
    public static Texture Of(string text)
    {
        using QRCodeData code = Encode(text);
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
