/*
 * Turns the game's textures into one SDL surface with alternates and hands it to the window. Each
 * surface made by CopyOf is destroyed here once it has been passed on.
 */
using SDL;
using static SDL.SDL3;

namespace Zuvan.Desktop;

static unsafe class WindowIcon
{
    /// <summary>The first picture is for plain displays, and the larger ones are for denser displays.</summary>
    public static void Set(SDL_Window* window, IEnumerable<Texture> pictures)
    {
        SDL_Surface* icon = null;
        foreach (Texture picture in pictures)
        {
            SDL_Surface* surface = CopyOf(picture);
            if (icon is null)
            {
                icon = surface;
                continue;
            }

            // The icon takes its own reference to the alternate, so destroying the surface next
            // only gives up ours.
            SDL_AddSurfaceAlternateImage(icon, surface);
            SDL_DestroySurface(surface);
        }

        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    static SDL_Surface* CopyOf(Texture picture)
    {
        SDL_Surface* surface = SDL_CreateSurface(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
        // One copy for all rows, which relies on the surface's rows having no padding between
        // them.
        picture.Pixels.CopyTo(new Span<byte>((void*)surface->pixels, picture.Pixels.Length));
        return surface;
    }
}
