using Character;
using Enemy;
using Gameplay.Dungeon;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Mode.Dungeon;

/// <summary>The trait dungeon: one boss that never dies, but rises in level. Lost runs also give rewards.</summary>
public sealed class ManagerModeDungeonTrait : ManagerModeDungeon<DungeonTraitScope>
{
    private const float BossDistance = 4;

    private CharacterBridge? boss;

    public override GameplayMode GameplayMode => GameplayMode.trait_dungeon;

    protected override int ReportedProgress => ((EnemyStatsBridge?)boss?.CharacterStatsBridge)?.Level ?? 1;

    protected override bool IsLostOnTimeout => false;

    protected override async Task SpawnEnemies()
    {
        boss = await SpawnBigBoss(GetEnemies(1)[0].Enemy, BossDistance);
        PublishBoss(boss.InstanceId);
    }

    protected override void Report(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        FirebaseBattleEndTracker.LogBattleEndDungeonTrait(battleResult, memo);

    protected override void Created()
    {
        base.Created();
        MessengerExtension.Sub(this, MessageId.dungeon_trait_win, _ =>
        {
            EndFight(hasWon: true);
            OnFinish().Forget();
        });
    }

    protected override Task OnPlayerDead() => OnFinish();

    protected override Task OnTimeUp() => OnFinish();

    private Task OnFinish() => ShowWin(Dungeons.OnDungeonTraitFinish(ReportedProgress));
}
