namespace Vorlesk.Content;

/// <summary>
/// The crest as the icon of the program and its window. The program's own is <c>src/app/Vorlesk.ico</c>, which a test draws
/// anew whenever this art has changed.
/// </summary>
public static class ProgramIcon
{
    // At these sizes the crest's tree and moon would be specks.
    const int LargestPlain = 24;

    static readonly Sprite plain = Sprite.FromSvg(16, 16, """
        <path d="M8 0L15 2V8C15 12 12 14.8 8 16C4 14.8 1 12 1 8V2Z" fill="#E2B659"/>
        <path d="M8 1.2L14 3V8C14 11.2 11.5 13.6 8 14.8C4.5 13.6 2 11.2 2 8V3Z" fill="#1B2A3D"/>
        <path d="M8 3L13.9 9.5L8 13L2.1 9.5Z" fill="#7E97B8"/>
        <path d="M8 3L11 6.3L9.5 7.5L8 6.6L6.5 7.5L5 6.3Z" fill="#FFF"/>
        <path d="M2.2 9.5H13.8C13.2 12 11 13.8 8 14.8C5 13.8 2.8 12 2.2 9.5Z" fill="#3F8A5A"/>
        """, name: "Plain crest");

    /// <summary>The sizes in which Windows shows the program's file and its place in the task bar.</summary>
    public static IEnumerable<Texture> ForFile => Draw(16, 24, 32, 48, 64, 256);

    public static IEnumerable<Texture> ForWindow => Draw(32, 48, 64, 128);

    static IEnumerable<Texture> Draw(params int[] sizes) =>
        sizes.Select(size => (size > LargestPlain ? GameTitle.SquareCrest : plain).ToTexture(size, size));
}
