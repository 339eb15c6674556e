using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window drawn by the processor, without a graphics card. Large windows have half the resolution.</summary>
internal sealed unsafe class MemoryScreen : Screen
{
    private const int MaxPixels = 800_000;
    private readonly SDL_Window* window;
    private SDL_Renderer* renderer;
    private SDL_Texture* texture;

    private MemoryScreen(SDL_Window* window, SDL_Renderer* renderer)
    {
        this.window = window;
        this.renderer = renderer;
    }

    public static MemoryScreen? Open(SDL_Window* window)
    {
        var renderer = SDL_CreateRenderer(window, (Utf8String)null);
        return renderer is null ? null : new MemoryScreen(window, renderer);
    }

    public override void Resize(SKSizeI size)
    {
        var divisor = size.Width * size.Height > MaxPixels ? 2 : 1;
        Size = new SKSizeI(Math.Max(size.Width / divisor, 1), Math.Max(size.Height / divisor, 1));
        Surface?.Dispose();
        Surface = SKSurface.Create(new SKImageInfo(Size.Width, Size.Height, SKColorType.Bgra8888));
        if (texture is not null)
        {
            SDL_DestroyTexture(texture);
        }

        texture = SDL_CreateTexture(renderer, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888,
            SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, Size.Width, Size.Height);
    }

    public override void Present()
    {
        using var pixels = Surface!.PeekPixels();
        CountFailedFrames(SDL_UpdateTexture(texture, null, pixels.GetPixels(), pixels.RowBytes) &&
             SDL_RenderTexture(renderer, texture, null, null) && SDL_RenderPresent(renderer));
    }

    public override Screen? Reopen()
    {
        // A window can have only one renderer.
        SDL_DestroyRenderer(renderer);
        renderer = null;
        texture = null;
        return Open(window);
    }

    public override void Dispose()
    {
        Surface?.Dispose();
        SDL_DestroyRenderer(renderer);
    }
}
