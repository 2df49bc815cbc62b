/*
 * Turns a text into a square QR texture. Encode yields the module matrix, and Of paints its dark
 * modules onto a white pixel array that becomes the texture.
 */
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
        // Whole division keeps modules equal, and the rest becomes margin: 37 rows give 27 pixels
        // each, 999 in all, and a margin of 12.
        int module = Size / rows.Count, margin = (Size - module * rows.Count) / 2;
        var pixels = new Color32[Size * Size];
        Array.Fill(pixels, Color.White);
        for (int row = 0; row < rows.Count; row++)
        {
            int top = margin + row * module;
            Span<Color32> line = pixels.AsSpan(top * Size, Size);
            for (int column = 0; column < rows.Count; column++)
            {
                if (rows[row][column])
                    line.Slice(margin + column * module, module).Fill(Color.Black);
            }

            // Only the top pixel line of a row is drawn; the others are copies.
            for (int y = top + 1; y < top + module; y++)
                line.CopyTo(pixels.AsSpan(y * Size, Size));
        }

        return new(Size, Size, pixels) { Name = "Pairing code" };
    }
}
