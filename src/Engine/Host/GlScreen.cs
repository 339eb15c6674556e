using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window drawn by the graphics card.</summary>
internal sealed unsafe class GlScreen : Screen
{
    // The constants GL_RENDERER and GL_RGBA8 of OpenGL.
    private const uint RendererName = 0x1F01;
    private const uint Rgba8Format = 0x8058;

    private const int ResourceCacheBytes = 48 << 20;

    // Resources that Skia has not used for this time are freed.
    private const int ResourceExpiryMilliseconds = 5000;

    // The limit of Skia's glyph cache, which keeps each glyph twice. It can be small, because texts that do not change
    // are drawn from our own atlas.
    private const int GlyphCacheBytes = 1 << 20;
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* glContext;
    private readonly GRGlInterface glInterface;
    private readonly GRContext context;
    private readonly delegate* unmanaged<uint> getResetStatus;
    private GRBackendRenderTarget? renderTarget;
    private bool wasContextReset;

    private GlScreen(SDL_Window* window, SDL_GLContextState* glContext, GRGlInterface glInterface, GRContext context)
    {
        this.window = window;
        this.glContext = glContext;
        this.glInterface = glInterface;
        this.context = context;
        context.SetResourceCacheLimit(ResourceCacheBytes);

        var getString = (delegate* unmanaged[Cdecl]<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        var rendererName = getString is null ? null : Marshal.PtrToStringUTF8((nint)getString(RendererName));
        getResetStatus = SDL_GL_ExtensionSupported("GL_ARB_robustness"u8)
            ? (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB"u8)
            : null;

        // On Linux, these renderers emulate a graphics card on the processor.
        IsDrawnByProcessor = rendererName is not null && (rendererName.Contains("llvmpipe") || rendererName.Contains("softpipe"));
    }

    public override bool IsDrawnByProcessor { get; }

    public override GRContext Context => context;

    public override bool IsLost => wasContextReset || base.IsLost;

    /// <summary>Sets the OpenGL attributes. This has to happen before the window is created.</summary>
    public static void SetAttributes()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        if (OperatingSystem.IsMacOS())
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
        }
    }

    /// <summary>Creates an OpenGL context for a window. Returns null if the graphics card cannot be used.</summary>
    public static GlScreen? Open(SDL_Window* window)
    {
        var glContext = CreateContext(window);
        if (glContext is null)
        {
            return null;
        }

        // Vertical sync is off: together with the frame limiter, it would miss every other frame.
        SDL_GL_SetSwapInterval(0);

        // Under GLX, SDL finds functions of EGL, but calling them crashes.
        var glInterface = GRGlInterface.Create(static name => name.StartsWith("egl", StringComparison.Ordinal)
            ? 0
            : SDL_GL_GetProcAddress(name));
        var context = glInterface is null
            ? null
            : GRContext.CreateGl(glInterface, new GRContextOptions { GlyphCacheTextureMaximumBytes = GlyphCacheBytes });
        if (context is null)
        {
            glInterface?.Dispose();
            SDL_GL_DestroyContext(glContext);
            return null;
        }

        return new GlScreen(window, glContext, glInterface!, context);
    }

    public override void Resize(SKSizeI size)
    {
        Surface?.Dispose();
        renderTarget?.Dispose();
        Size = size;
        renderTarget = new GRBackendRenderTarget(size.Width, size.Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8Format));
        Surface = SKSurface.Create(context, renderTarget, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public override void Present()
    {
        context.Flush();
        context.PurgeUnusedResources(ResourceExpiryMilliseconds);

        // OpenGL reports a reset only once.
        wasContextReset |= getResetStatus is not null && getResetStatus() != 0;
        CountFailedFrames(SDL_GL_SwapWindow(window));
    }

    public override Screen? Reopen()
    {
        var screen = Open(window);
        if (screen is not null)
        {
            // The resources of the old context are gone. Skia must not try to delete them in the new one.
            context.AbandonContext();
        }

        return screen;
    }

    public override void Dispose()
    {
        Surface?.Dispose();
        renderTarget?.Dispose();
        context.Dispose();
        glInterface.Dispose();
        SDL_GL_DestroyContext(glContext);
    }

    // Asks for notifications when the graphics card is reset: some drivers end all programs without them.
    private static SDL_GLContextState* CreateContext(SDL_Window* window)
    {
        if (OperatingSystem.IsMacOS())
        {
            return SDL_GL_CreateContext(window);
        }

        // SDL ignores the request for notifications unless a profile is set as well.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_COMPATIBILITY);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
        var glContext = SDL_GL_CreateContext(window);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
        return glContext is null ? SDL_GL_CreateContext(window) : glContext;
    }
}
