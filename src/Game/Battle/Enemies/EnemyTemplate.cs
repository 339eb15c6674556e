using Character;
using Character.UI;
using SkiaSharp;

namespace Enemy;

/// <summary>Builds enemies for battle.</summary>
public static class EnemyTemplate
{
    private const double RemovalDelay = 2;
    private static readonly SKColor HealthBarColor = new(0xFFF04E58);

    /// <summary>Builds an enemy of a kind, or returns null if there is no such kind.</summary>
    public static SceneObject? Build(string kind)
    {
        if (!Enum.TryParse<EnemyType>(kind, out var enemyType))
        {
            return null;
        }

        var key = $"enemy_{kind}";
        var resources = Singleton.Of<LoadResourceService>();
        var data = resources.LoadCsv<EnemyBaseStatData>().GetEnemyBaseStats(enemyType);
        var visual = new FigureVisual($"enemies/{key}");
        var body = HitArea.CreateForBody(new Vector2(1.2f, 1.6f) * (data.IsBig ? 2.2f : 1));
        var (damage, behaviour) = CreateParts(enemyType);
        return new SceneObject(key)
        {
            Components =
            [
                visual,
                body,
                HitArea.CreateForOutline(visual.Figure.RestBounds.Width / Figure.UnitsPerWorldUnit),
                new CharacterBridge
                {
                    CharacterType = CharacterType.Enemy,
                    EnemyType = enemyType,
                    IsBigBoss = data.IsBig,
                },
                new CharacterSpineBridge(visual, resources.LoadCsv<BattleConfigData>().GetCues(key)),
                new EnemyStatsBridge(),
                damage,
                new CharacterEffectBridge(),
                behaviour,
                new CharacterStateController(
                    new AppearState(), new BigBossSpawnState(), new IdleState(), new MovingState(), new FreezeState(),
                    new DieState(RemovalDelay),
                    data.Bullet.Length > 0
                        ? new EnemyRangeAttackState(data.Bullet)
                        : new EnemyMeleeAttackState(data.Impact)),
                .. data.IsBig
                    ? (Component[])[new BigBossLayers(visual), new FixedColliderAnimation(visual) { HitBox = body }]
                    : [new UiHealthBar(HealthBarColor, alwaysShow: false)],
            ],
        };
    }

    /// <summary>Returns the components for which some kinds of enemies have classes of their own.</summary>
    private static (EnemyDamageBridge Damage, EnemyBehaviour Behaviour) CreateParts(EnemyType kind) => kind switch
    {
        EnemyType.e_trait_dungeon => (new EnemyDamageBridgeDungeonTrait(), new EnemyBehaviourDungeonTrait()),
        _ => (new EnemyDamageBridge(), new EnemyBehaviour()),
    };
}
