namespace MiniGame;

/// <summary>The hero in battle runs up stairs that nobody sees.</summary>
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
