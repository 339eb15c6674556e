using Character;
using Gameplay.Dungeon;

namespace Gameplay.Mode.Dungeon;

/// <summary>The base of dungeons that are won with their last wave.</summary>
/// <inheritdoc cref="ManagerModeDungeon{TScope}"/>
public abstract class ManagerModeDungeonWaves<TScope> : ManagerModeDungeon<TScope>
    where TScope : struct
{
    private const double TimeBetweenWaves = 1.5;

    private int currentWave;

    protected override int ReportedProgress => currentWave;

    /// <summary>The message that is published when the dungeon is won.</summary>
    protected abstract MessageId WinMessage { get; }

    protected override async Task OnAllEnemyDead()
    {
        currentWave++;
        if (DungeonKind.Of(GameplayMode).WaveChangeMessage is { } waveChange)
        {
            MessengerExtension.Pub(waveChange, currentWave);
        }

        if (currentWave < Dungeons.Config.GetDungeon(GameplayMode)!.Waves)
        {
            PlayerPassStage();
            await DelayTime(TimeBetweenWaves);
            StartWave();
            await SpawnEnemies();
            return;
        }

        // The rewards are given at once, so that the win counts even if the player leaves now.
        EndFight(hasWon: true);
        var rewards = Dungeons.OnDungeonWin(GameplayMode, Level);
        MessengerExtension.Pub(WinMessage);
        await ShowWin(rewards);
    }

    /// <summary>Spawns the only enemy of a wave.</summary>
    protected CharacterBridge SpawnBoss() => SpawnEnemy(GetEnemies(Level)[0].Enemy, SpawnEnemyDistance);
}
