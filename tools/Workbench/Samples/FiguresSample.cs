using SkiaSharp;

namespace Workbench;

/// <summary>Shows figures and effects as in battles: one hero after the other walks along and meets enemies.</summary>
public sealed class FiguresSample : Node
{
    private const float Pace = 2.6f;
    private const float ArmLength = 2.1f;
    private const int Blows = 3;
    private const int FoesOfAHero = 4;

    private readonly SceneObject land = new("Land");
    private readonly ParticleVisual sparks = new(ParticleStyle.Sparks);
    private readonly ParticleVisual leaves = new(ParticleStyle.Leaves) { DrawRadius = 20 };
    private string[] foes = [];
    private FigureVisual hero = null!;
    private FigureVisual foe = null!;

    protected override void Created()
    {
        foes =
        [
            .. Game.Pictures.Keys.Where(static key => key.StartsWith("enemies/enemy_e", StringComparison.Ordinal))
                .OrderBy(static key => key.Length).ThenBy(static key => key, StringComparer.Ordinal),
        ];
        leaves.Particles.Area = new SKRect(-700, -900, 1100, -700);
        leaves.Particles.Rate = 1.2f;
        var scenery = new Scenery();
        Game.Scene.Root.Add(land);
        land.Add(new SceneObject("Scenery") { Components = [scenery] });
        land.Add(new SceneObject("Leaves") { Components = [leaves] });
        land.Add(new SceneObject("Sparks") { Components = [sparks] });
        scenery.Show("backgrounds/bg2");
        StartCoroutine(Walk());
    }

    protected override void Destroyed() => land.Destroy();

    private IEnumerator<Wait> Walk()
    {
        for (var met = 0; ; met++)
        {
            if (met % FoesOfAHero == 0)
            {
                ChangeHero(101 + (met / FoesOfAHero % 12));
            }

            foe = Place(foes[met % foes.Length], hero.Object.Position.X + 7.5f);
            foe.Figure.FacesLeft = true;
            foe.Figure.Play("appear");
            foe.Figure.Queue("idle");

            hero.Figure.Play("run");
            while (foe.Object.Position.X - hero.Object.Position.X > ArmLength)
            {
                hero.Object.Position += new Vector2(Pace * Clock.Delta, 0);
                leaves.Object.Position = hero.Object.Position;
                yield return Wait.Frame;
            }

            for (var blow = 1; blow <= Blows; blow++)
            {
                hero.Figure.Play($"attack{blow}");
                yield return Wait.Seconds(hero.Figure.LengthOf($"attack{blow}"));
            }

            Defeat(foe);
        }
    }

    private void ChangeHero(int id)
    {
        var x = hero?.Object.Position.X ?? 0;
        hero?.Object.Destroy();
        hero = Place($"heroes/hero_{id}", x);
        hero.HasTrail = true;
        hero.Figure.EventRaised += (_, name) => Hit(name);
        Game.World.Camera.Ahead = 0.4f;
        Game.World.Camera.Follow(hero.Object);
        EffectVisual.Show(hero.Object, "effects/level_up", Vector2.Zero);
    }

    private FigureVisual Place(string key, float x)
    {
        var visual = new FigureVisual(key);
        land.Add(new SceneObject(key) { Position = new Vector2(x, 0), Components = [visual] });
        return visual;
    }

    private void Hit(string name)
    {
        if (name != "attack")
        {
            return;
        }

        var at = foe.Object.Position + new Vector2(-0.3f, -0.9f);
        EffectVisual.Show(land, "effects/hit_spark", at).Object.Scale = new Vector2(0.7f);
        sparks.Object.Position = at;
        sparks.Particles.Burst(8);
        foe.Figure.Play("hurt");
        foe.Figure.Queue("idle");
        foe.Figure.Tint = new Tint(SKColors.White, 0.75f);
        foe.After(0.1, () => foe.Figure.Tint = default);
    }

    private void Defeat(FigureVisual beaten)
    {
        beaten.Figure.Throw(new Vector2(500, -1100));
        beaten.After(1.2, () => EffectVisual.Show(land, "effects/dust_puff", beaten.SlotPosition("chest")));
        beaten.After(2.5, beaten.Object.Destroy);
    }
}
