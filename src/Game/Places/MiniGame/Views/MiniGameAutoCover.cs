namespace MiniGame;

/// <summary>The player's hero, who runs on the spot while webs are opened automatically.</summary>
public sealed class MiniGameAutoCover : Box
{
    private readonly FigureView hero = new(LoadSpriteService.LoadHeroBanner(PlayerService.HeroService.GetHeroUsing()))
    {
        Size = 420,
        Anchor = Anchor.Middle,
    };

    public MiniGameAutoCover() => Children = [hero];

    protected override void Enabled()
    {
        base.Enabled();
        hero.Figure?.Play("run", loop: true);
    }
}
