using SkiaSharp;

namespace Workbench;

/// <summary>
/// Shows figures and effects as in battles: one hero after another runs along the road and fights enemies.
/// </summary>
public sealed class FiguresSample : Node
{
    private const float RunSpeed = 2.6f;
    private const float AttackDistance = 2.1f;
    private const int AttacksPerEnemy = 3;
    private const int EnemiesPerHero = 4;

    private readonly SceneObject road = new("Road");
    private readonly ParticleVisual sparks = new(ParticleStyle.Sparks);
    private readonly ParticleVisual leaves = new(ParticleStyle.Leaves) { DrawRadius = 20 };
    private string[] enemies = [];
    private FigureVisual hero = null!;
    private FigureVisual enemy = null!;

    protected override void Created()
    {
        enemies =
        [
            .. Game.Pictures.Keys.Where(static key => key.StartsWith("enemies/enemy_e", StringComparison.Ordinal))
                .OrderBy(static key => key.Length).ThenBy(static key => key, StringComparer.Ordinal),
        ];
        leaves.Particles.Area = new SKRect(-700, -900, 1100, -700);
        leaves.Particles.ParticlesPerSecond = 1.2f;
        var scenery = new Scenery();
        Game.Scene.Root.Add(road);
        road.Add(new SceneObject("Scenery") { Components = [scenery] });
        road.Add(new SceneObject("Leaves") { Components = [leaves] });
        road.Add(new SceneObject("Sparks") { Components = [sparks] });
        scenery.Show("backgrounds/bg2");
        StartCoroutine(Walk());
    }

    protected override void Destroyed() => road.Destroy();

    private IEnumerator<Wait> Walk()
    {
        for (var enemyCount = 0; ; enemyCount++)
        {
            if (enemyCount % EnemiesPerHero == 0)
            {
                ChangeHero(101 + (enemyCount / EnemiesPerHero % 12));
            }

            enemy = AddFigure(enemies[enemyCount % enemies.Length], hero.Object.Position.X + 7.5f);
            enemy.Figure.FacesLeft = true;
            enemy.Figure.Play("appear");
            enemy.Figure.Queue("idle");

            hero.Figure.Play("run");
            while (enemy.Object.Position.X - hero.Object.Position.X > AttackDistance)
            {
                hero.Object.Position += new Vector2(RunSpeed * Clock.Delta, 0);
                leaves.Object.Position = hero.Object.Position;
                yield return Wait.Frame;
            }

            for (var attack = 1; attack <= AttacksPerEnemy; attack++)
            {
                hero.Figure.Play($"attack{attack}");
                yield return Wait.Seconds(hero.Figure.LengthOf($"attack{attack}"));
            }

            Defeat(enemy);
        }
    }

    private void ChangeHero(int id)
    {
        var heroX = hero?.Object.Position.X ?? 0;
        hero?.Object.Destroy();
        hero = AddFigure($"heroes/hero_{id}", heroX);
        hero.HasTrail = true;
        hero.Figure.EventRaised += (_, name) => ShowHit(name);
        Game.World.Camera.LookAhead = 0.4f;
        Game.World.Camera.Follow(hero.Object);
        EffectVisual.Show(hero.Object, "effects/level_up", Vector2.Zero);
    }

    private FigureVisual AddFigure(string key, float x)
    {
        var visual = new FigureVisual(key);
        road.Add(new SceneObject(key) { Position = new Vector2(x, 0), Components = [visual] });
        return visual;
    }

    private void ShowHit(string name)
    {
        if (name != "attack")
        {
            return;
        }

        var hitPosition = enemy.Object.Position + new Vector2(-0.3f, -0.9f);
        EffectVisual.Show(road, "effects/hit_spark", hitPosition).Object.Scale = new Vector2(0.7f);
        sparks.Object.Position = hitPosition;
        sparks.Particles.Burst(8);
        enemy.Figure.Play("hurt");
        enemy.Figure.Queue("idle");
        enemy.Figure.Tint = new Tint(SKColors.White, 0.75f);
        enemy.After(0.1, () => enemy.Figure.Tint = default);
    }

    private void Defeat(FigureVisual defeated)
    {
        defeated.Figure.Throw(new Vector2(500, -1100));
        defeated.After(1.2, () => EffectVisual.Show(road, "effects/dust_puff", defeated.SlotPosition("chest")));
        defeated.After(2.5, defeated.Object.Destroy);
    }
}
