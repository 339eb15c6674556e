/*
 * Sets up a battle without waves or opponents of its own, on top of the test host. The constructor
 * advances the quests, puts an empty mode into the scene and listens for deaths. The spawn methods
 * then create fighters and register them with that mode, as its player or among its living
 * enemies, so that battle code which asks the mode can find them.
 */
using Character;
using Character.Message;
using Enemy;
using Gameplay;
using Gameplay.Mode;

namespace Game.Tests.Battle;

/// <summary>An empty battle, for a player who has unlocked everything. Tests spawn the heroes and enemies.</summary>
internal sealed class Arena : TestHost
{
    public Arena(int seed = 1)
        : base(seed: seed)
    {
        Singleton.Of<GameplayModeController>();
        PlayerService.QuestService.CheatMainQuest(120);
        Mode = new EmptyMode();
        Game.Scene.Root.Add(new SceneObject("Arena") { Components = [Mode] });
        WorldMessenger.Sub<CharacterDieMessage>(message => DeadIds.Add(message.InstanceId));
    }

    public ManagerModeBase Mode { get; }

    /// <summary>The instance ids of dead fighters, in the order of their deaths.</summary>
    public List<int> DeadIds { get; } = [];

    public CharacterBridge SpawnHero(int id = 101)
    {
        var hero = GamePlayHelper.SpawnPlayer(Vector2.Zero, id);
        hero.ReloadData();
        // The latest hero replaces the former one as the mode's player, but the former one is not
        // removed here.
        return Mode.Player = hero;
    }

    public CharacterBridge SpawnEnemy(float x, double health = 1000, double attack = 10, EnemyType kind = EnemyType.e1)
    {
        var enemy = GamePlayHelper.SpawnEnemy(new Vector2(x, 0), depth: 0, kind);
        enemy.ReloadData();
        // Custom stats are set after ReloadData, so that the reload cannot overwrite the health
        // and attack a test asked for.
        var stats = new Stats();
        stats.ReplaceStat(StatType.health, new BigNumber(UnitType.normal, health));
        stats.ReplaceStat(StatType.attack, new BigNumber(UnitType.normal, attack));
        ((EnemyStatsBridge)enemy.CharacterStatsBridge).InitStatCustom(stats);
        Mode.AliveEnemies[enemy.InstanceId] = enemy;
        return enemy;
    }

    private sealed class EmptyMode : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.coming_soon;
    }
}
