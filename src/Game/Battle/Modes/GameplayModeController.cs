using Gameplay.Message;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using Pool;
using Skill;

namespace Gameplay;

/// <summary>Opens and closes the game modes, one at a time. If a mode fails to open, the campaign opens.</summary>
public sealed class GameplayModeController
{
    // Seconds after which a mode that is still opening counts as failed.
    private const double OpeningTimeout = 10;

    private readonly AsyncLocal<Opening?> opening = new();
    private Task<bool> lastSwitch = Task.FromResult(true);
    private ManagerModeBase? currentModeActive;

    public GameplayModeController()
    {
        BattleTemplates.Register(Game.Current.Templates);
        _ = SingleBehaviour.Of<SkillManager>();
        _ = SingleBehaviour.Of<SkillPictures>();
    }

    /// <summary>Opens the campaign at the start of the game. Throws if that fails.</summary>
    public async Task InitializeActive()
    {
        if (!await OpenGameplayModeAsync(GameplayMode.campaign))
        {
            throw new InvalidOperationException("The campaign can't be opened.");
        }
    }

    public void OpenGameplayMode(GameplayMode gameplayMode) => OpenGameplayModeAsync(gameplayMode).Forget();

    /// <summary>
    /// Closes the current mode and opens another. Calls wait for the ones before them. A mode must not call this while
    /// it is still opening.
    /// </summary>
    /// <returns>Whether a mode is open afterwards.</returns>
    public Task<bool> OpenGameplayModeAsync(GameplayMode gameplayMode)
    {
        if (opening.Value is { IsOver: false } currentOpening)
        {
            Log.Error($"The mode {currentOpening.Mode} can't open {gameplayMode} while it is opening itself");
            return Task.FromResult(false);
        }

        return lastSwitch = SwitchMode(lastSwitch, gameplayMode);
    }

    private async Task<bool> SwitchMode(Task previousSwitch, GameplayMode gameplayMode)
    {
        // Waits until the previous switch to another game mode is over, even if it fails.
        await previousSwitch.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
        Close();
        var isOpen = await TryOpen(gameplayMode);
        if (!isOpen && gameplayMode != GameplayMode.campaign)
        {
            Close();
            gameplayMode = GameplayMode.campaign;
            isOpen = await TryOpen(gameplayMode);
        }

        WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
        WorldMessenger.Pub(default(SkillRefreshColldownNewModeMessage));
        WorldMessenger.Pub(new EnterGameMode(gameplayMode));
        return isOpen;
    }

    private void Close()
    {
        if (currentModeActive is not { } mode)
        {
            return;
        }

        currentModeActive = null;
        try
        {
            mode.OnCloseMode();
        }
        catch (Exception error)
        {
            Log.Error($"The mode {mode.GameplayMode} cannot be closed", error);
            mode.CleanUp();
        }
        finally
        {
            MessengerExtension.Pub(MessageId.hero_skill_force_end, -1);
            mode.Object.Destroy();
        }
    }

    private async Task<bool> TryOpen(GameplayMode gameplayMode)
    {
        var currentOpening = opening.Value = new Opening(gameplayMode);
        try
        {
            var instance = SingleBehaviour.Of<PoolService>().SpawnNotAddToPool($"{GameplayConstant.GAMEPLAY_MODE}_{gameplayMode}");
            if (instance?.Get<ManagerModeBase>() is not { } mode)
            {
                instance?.Destroy();
                return false;
            }

            currentModeActive = mode;
            var task = mode.OnOpenModeAsync();
            if (await task.EndsWithin(OpeningTimeout))
            {
                await task;
                return true;
            }

            // A slow campaign counts as open, because the hero can already fight. Any other mode counts as failed.
            Log.Error($"The mode {gameplayMode} takes too long to open");
            task.Forget();
            return gameplayMode == GameplayMode.campaign;
        }
        catch (Exception error)
        {
            Log.Error($"The mode {gameplayMode} cannot be opened", error);
            return false;
        }
        finally
        {
            currentOpening.IsOver = true;
        }
    }

    /// <summary>
    /// Marks the calls that a mode makes while it opens, also after an await, so that none of them can switch modes.
    /// </summary>
    private sealed class Opening(GameplayMode mode)
    {
        public GameplayMode Mode { get; } = mode;

        public bool IsOver { get; set; }
    }
}
