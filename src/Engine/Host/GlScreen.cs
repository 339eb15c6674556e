using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window drawn by the graphics card.</summary>
internal sealed unsafe class GlScreen : Screen
{
    private const uint Renderer = 0x1F01;
    private const int CacheBytes = 48 << 20;
    private const int UnusedMilliseconds = 5000;

    // Texts that rest lie on sheets of their own: little is left for the library's, which keeps each letter twice.
    private const int LetterBytes = 1 << 20;
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* state;
    private readonly GRGlInterface api;
    private readonly GRContext context;
    private readonly delegate* unmanaged<uint> readReset;
    private GRBackendRenderTarget? target;
    private bool isReset;

    private GlScreen(SDL_Window* window, SDL_GLContextState* state, GRGlInterface api, GRContext context)
    {
        this.window = window;
        this.state = state;
        this.api = api;
        this.context = context;
        context.SetResourceCacheLimit(CacheBytes);

        // So Linux calls what plays the card where there is none.
        var read = (delegate* unmanaged[Cdecl]<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        var name = read is null ? null : Marshal.PtrToStringUTF8((nint)read(Renderer));
        readReset = SDL_GL_ExtensionSupported("GL_ARB_robustness"u8)
            ? (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB"u8)
            : null;
        IsDrawnByProcessor = name is not null && (name.Contains("llvmpipe") || name.Contains("softpipe"));
    }

    public override bool IsDrawnByProcessor { get; }

    public override GRContext Context => context;

    public override bool IsLost => isReset || base.IsLost;

    /// <summary>What the window needs to have before it is made.</summary>
    public static void Prepare()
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

    /// <summary>Opens the graphics card for a window, or gives none where there is no good one.</summary>
    public static GlScreen? Open(SDL_Window* window)
    {
        var state = Begin(window);
        if (state is null)
        {
            return null;
        }

        // The frame limiter keeps the time; waiting for the screen as well would miss every other frame.
        SDL_GL_SetSwapInterval(0);

        // Under GLX, functions of EGL are found but crash.
        var api = GRGlInterface.Create(static name => name.StartsWith("egl", StringComparison.Ordinal)
            ? 0
            : SDL_GL_GetProcAddress(name));
        var context = api is null ? null : GRContext.CreateGl(api, new GRContextOptions { GlyphCacheTextureMaximumBytes = LetterBytes });
        if (context is null)
        {
            api?.Dispose();
            SDL_GL_DestroyContext(state);
            return null;
        }

        return new GlScreen(window, state, api!, context);
    }

    public override void Resize(SKSizeI size)
    {
        Surface?.Dispose();
        target?.Dispose();
        Size = size;
        target = new GRBackendRenderTarget(size.Width, size.Height, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        Surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public override void Show()
    {
        context.Flush();
        context.PurgeUnusedResources(UnusedMilliseconds);

        // It is told only once.
        isReset |= readReset is not null && readReset() != 0;
        Note(SDL_GL_SwapWindow(window));
    }

    public override Screen? Reopen()
    {
        var screen = Open(window);
        if (screen is not null)
        {
            // What it had on the card is gone, and would be looked for on the new one.
            context.AbandonContext();
        }

        return screen;
    }

    public override void Dispose()
    {
        Surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        api.Dispose();
        SDL_GL_DestroyContext(state);
    }

    // When a card is reset, some drivers end every program that has not asked to hear of it.
    private static SDL_GLContextState* Begin(SDL_Window* window)
    {
        if (OperatingSystem.IsMacOS())
        {
            return SDL_GL_CreateContext(window);
        }

        // SDL asks for nothing at all unless a profile is named.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_COMPATIBILITY);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
        var state = SDL_GL_CreateContext(window);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
        return state is null ? SDL_GL_CreateContext(window) : state;
    }
}
