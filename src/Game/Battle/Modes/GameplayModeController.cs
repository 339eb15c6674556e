using Gameplay.Message;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using Pool;
using Skill;

namespace Gameplay;

/// <summary>Opens and closes the modes of play. Exactly one is open; where it can't be, the campaign is.</summary>
public sealed class GameplayModeController
{
    private Task<bool> switching = Task.FromResult(true);
    private ManagerModeBase? currentModeActive;

    public GameplayModeController()
    {
        BattleTemplates.Register(Game.Current.Templates);
        _ = SingleBehaviour.Of<SkillManager>();
        _ = SingleBehaviour.Of<SkillPictures>();
    }

    /// <summary>Opens the campaign, as the game begins. It fails if there is nothing to play then.</summary>
    public async Task InitializeActive()
    {
        if (!await OpenGameplayModeAsync(GameplayMode.campaign))
        {
            throw new InvalidOperationException("There is no campaign to play.");
        }
    }

    public void OpenGameplayMode(GameplayMode gameplayMode) => OpenGameplayModeAsync(gameplayMode).Forget();

    /// <summary>Closes the present mode and opens another. One after the other, if several ask.</summary>
    /// <returns>Whether there is anything to play then.</returns>
    public Task<bool> OpenGameplayModeAsync(GameplayMode gameplayMode) => switching = Switch(switching, gameplayMode);

    private async Task<bool> Switch(Task before, GameplayMode gameplayMode)
    {
        await before;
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
        if (currentModeActive is { } mode)
        {
            currentModeActive = null;
            mode.OnCloseMode();
            MessengerExtension.Pub(MessageId.hero_skill_force_end, -1);
            mode.Object.Destroy();
        }
    }

    private async Task<bool> TryOpen(GameplayMode gameplayMode)
    {
        var made = SingleBehaviour.Of<PoolService>().SpawnNotAddToPool($"{GameplayConstant.GAMEPLAY_MODE}_{gameplayMode}");
        if (made?.Get<ManagerModeBase>() is not { } mode)
        {
            made?.Destroy();
            return false;
        }

        try
        {
            currentModeActive = mode;
            await mode.OnOpenModeAsync();
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"The mode {gameplayMode} cannot be opened", error);
            return false;
        }
    }
}
