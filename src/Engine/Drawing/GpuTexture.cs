using System.Runtime.InteropServices;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>An OpenGL texture of our own that Skia draws from. Skia's own textures cannot be changed.</summary>
internal sealed unsafe class GpuTexture : ITexture
{
    // The OpenGL constants GL_TEXTURE_2D, GL_RGBA8, GL_RGBA and GL_UNSIGNED_BYTE.
    private const uint Texture2D = 0x0DE1;
    private const uint Rgba8 = 0x8058;
    private const uint Rgba = 0x1908;
    private const uint UnsignedByte = 0x1401;

    private static readonly delegate* unmanaged<int, uint*, void> GenTextures =
        (delegate* unmanaged<int, uint*, void>)SDL_GL_GetProcAddress("glGenTextures"u8);

    private static readonly delegate* unmanaged<int, uint*, void> DeleteTextures =
        (delegate* unmanaged<int, uint*, void>)SDL_GL_GetProcAddress("glDeleteTextures"u8);

    private static readonly delegate* unmanaged<uint, uint, void> BindTexture =
        (delegate* unmanaged<uint, uint, void>)SDL_GL_GetProcAddress("glBindTexture"u8);

    private static readonly delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void> TexImage2D =
        (delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void>)SDL_GL_GetProcAddress("glTexImage2D"u8);

    private static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)SDL_GL_GetProcAddress("glTexSubImage2D"u8);

    private readonly GRContext context;
    private readonly GRBackendTexture texture;
    private uint textureId;

    private GpuTexture(GRContext context, SKSizeI size)
    {
        this.context = context;
        fixed (uint* pointer = &textureId)
        {
            GenTextures(1, pointer);
        }

        BindTexture(Texture2D, textureId);
        TexImage2D(Texture2D, 0, Rgba8, size.Width, size.Height, 0, Rgba, UnsignedByte, null);
        context.ResetContext(GRGlBackendState.TextureBinding);
        texture = new GRBackendTexture(size.Width, size.Height, false, new GRGlTextureInfo(Texture2D, textureId, Rgba8));
        Image = SKImage.FromTexture(context, texture, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888);
    }

    public SKImage Image { get; }

    /// <summary>Returns a new texture, or null if the graphics card has no room or its driver has failed.</summary>
    public static GpuTexture? Make(GRContext context, SKSizeI size)
    {
        var texture = new GpuTexture(context, size);
        if (texture.Image is not null)
        {
            return texture;
        }

        texture.Dispose();
        return null;
    }

    public void Write(SKRectI area, ReadOnlySpan<uint> pixels)
    {
        BindTexture(Texture2D, textureId);
        fixed (uint* first = &MemoryMarshal.GetReference(pixels))
        {
            TexSubImage2D(Texture2D, 0, area.Left, area.Top, area.Width, area.Height, Rgba, UnsignedByte, first);
        }

        context.ResetContext(GRGlBackendState.TextureBinding);
    }

    public void Dispose()
    {
        Image?.Dispose();
        texture.Dispose();
        fixed (uint* pointer = &textureId)
        {
            DeleteTextures(1, pointer);
        }
    }
}
