using Character;
using Gameplay.Dungeon;

namespace Gameplay.Mode.Dungeon;

/// <summary>A dungeon that is won when its last wave is.</summary>
/// <inheritdoc cref="ManagerModeDungeon{TScope}"/>
public abstract class ManagerModeDungeonWaves<TScope> : ManagerModeDungeon<TScope>
    where TScope : struct
{
    private const double TimeBetweenWaves = 1.5;

    private int currentWave;

    protected override int Reached => currentWave;

    /// <summary>What tells that the dungeon is won.</summary>
    protected abstract MessageId Win { get; }

    protected override async Task OnAllEnemyDead()
    {
        currentWave++;
        if (DungeonKind.Of(GameplayMode).WaveChange is { } waveChange)
        {
            MessengerExtension.Pub(waveChange, currentWave);
        }

        if (currentWave < Dungeons.Config.GetRun(GameplayMode)!.Waves)
        {
            PlayerPassStage();
            await DelayTime(TimeBetweenWaves);
            StartWave();
            await SpawnEnemies();
            return;
        }

        // It is paid at once: nothing that happens now takes the win back.
        EndFight(hasWon: true);
        var rewards = Dungeons.OnDungeonWin(GameplayMode, Level);
        MessengerExtension.Pub(Win);
        await ShowWin(rewards);
    }

    /// <summary>Brings the only foe of a wave.</summary>
    protected CharacterBridge SpawnBoss() => SpawnEnemy(GetEnemies(Level)[0].Enemy, SpawnEnemyDistance);
}
