using Character;
using Character.Message;
using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode.Message;

namespace Enemy;

/// <summary>
/// The boss of the trait dungeon, which never dies. When its health is used up, it rises to the next level, and the
/// remaining damage is subtracted from its new health.
/// </summary>
public sealed class EnemyBehaviourDungeonTrait : EnemyBehaviour
{
    private BigNumber currentHealth;
    private BigNumber levelMaxHealth;
    private bool isFirstHit;

    private EnemyStatsBridge Stats => (EnemyStatsBridge)CharacterBridge.CharacterStatsBridge;

    public override void InitData()
    {
        base.InitData();
        isFirstHit = true;
        ReloadStat(1);
        currentHealth = levelMaxHealth = Stats.CurrentHealth;
    }

    protected override void Enabled() => CharacterBridge.CharacterDamageBridge.OnTakenDamageAction += OnTakeDamageAction;

    protected override void Disabled() => CharacterBridge.CharacterDamageBridge.OnTakenDamageAction -= OnTakeDamageAction;

    private static (BigNumber Attack, BigNumber Health) GetStatAtLevel(int level)
    {
        var boss = PlayerService.DungeonService.Config.GetEnemies(GameplayMode.trait_dungeon, level)[0].Enemy;
        return (boss.AttackStat, boss.HealthStat);
    }

    private static void PublishLevel(int level) =>
        MessengerExtension.Pub(MessageId.dungeon_trait_level_change, new DungeonTraitBossLevelChangeMessage(level));

    private void OnTakeDamageAction(DamageTransfer hit)
    {
        if (isFirstHit)
        {
            isFirstHit = false;
            PublishLevel(Stats.Level);
        }

        CalculateDamage(hit.DamageStat);
    }

    private void CalculateDamage(BigNumber damage)
    {
        var level = Stats.Level;
        while (damage >= currentHealth)
        {
            var health = GetStatAtLevel(level + 1).Health;
            if (!health.IsGreaterThanZero())
            {
                Log.Error($"The boss of the trait dungeon has no health at level {level + 1}");
                damage = BigNumber.Zero;
                break;
            }

            damage -= currentHealth;
            level++;
            currentHealth = levelMaxHealth = health;
        }

        currentHealth -= damage;
        var isLevelUp = level > Stats.Level;
        if (isLevelUp)
        {
            ReloadStat(level);
        }

        WorldMessenger.Pub(new HealthBarChangeMessage(CharacterBridge.InstanceId, currentHealth / levelMaxHealth, currentHealth));
        if (isLevelUp)
        {
            PublishLevel(level);
            if (level >= DungeonConstant.DUNGEON_TRAIT_BOSS_MAX_LEVEL)
            {
                MessengerExtension.Pub(MessageId.dungeon_trait_win);
            }
        }
    }

    private void ReloadStat(int level)
    {
        var (attack, health) = GetStatAtLevel(level);
        var stats = new Stats();
        stats.ReplaceStat(StatType.attack, attack);
        stats.ReplaceStat(StatType.health, health);
        Stats.Level = level;
        Stats.InitStatCustom(stats);
    }
}
