using Character;
using Character.Message;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Sound;

namespace Gameplay.Mode.Campaign;

/// <summary>Leads from wave to wave: it counts who falls and decides, once for each wave, who has won.</summary>
public sealed class BattleHandler : ManagerModeCampaignSubscriber
{
    private bool isDecided;

    protected override void OpenModeCampaign()
    {
        ListenToAll<CharacterDieMessage>(OnCharacterDie);
        ListenToAll<ChangeHeroMessage>(OnHeroChange, 1);
        Listen<HeroRespawnMessage>(SpawnHero);
        Listen<CampaignWaveStartMessage>(StartWave);
        Listen<BossInstanceIdMessage>(StartBossTime);
        Listen<BossOutOfTimeMessage>(OnFightBossOutOfTime);
    }

    protected override void CloseModeCampaign() => Manager.Countdown.Stop();

    private void SpawnHero() => SpawnHero(Vector2.Zero);

    private void SpawnHero(Vector2 position)
    {
        Manager.Player?.DeSpawnCharacter();
        var hero = GamePlayHelper.SpawnPlayer(position, PlayerService.HeroService.GetHeroUsing());
        hero.ReloadData();
        Manager.Player = hero;
        GameplayCamera.FollowHero(((PlayerBehaviour)hero.CharacterBehaviour).Focus, Manager.IsHaveBigBoss());
    }

    // The new hero is as well or unwell as the old one.
    private void OnHeroChange(ChangeHeroMessage message)
    {
        if (Manager.Player is { } old && !old.CharacterStatsBridge.IsDead())
        {
            var health = old.CharacterStatsBridge.GetCurrentHealthPercent();
            SpawnHero(old.Object.Position);
            Manager.Player.CharacterStatsBridge.ChangeHealthByPercent(health);
        }
    }

    private void StartWave()
    {
        isDecided = false;
        Manager.Player!.SetImmortal(false);
        if (CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS)
        {
            var boss = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>()
                .GetBossSpawnData(CampaignService.GetCurrentStage());
            WorldMessenger.Pub<CampaignScope, SpawnBossMessage>(
                new SpawnBossMessage(boss.Enemies[0], boss.AttackStat, boss.HealthStat));
        }
    }

    private void StartBossTime() => Manager.Countdown.Start(
        this, PlayerService.EffectService.GetBossBattleTime(CampaignConstant.BOSS_FIGHT_TIME),
        static () => WorldMessenger.Pub<CampaignScope, BossOutOfTimeMessage>(default));

    private void OnFightBossOutOfTime()
    {
        if (CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS)
        {
            Lose();
        }
    }

    private void OnCharacterDie(CharacterDieMessage message)
    {
        if (message.InstanceId == Manager.Player?.InstanceId)
        {
            Lose();
        }
        else if (Manager.AliveEnemies.Remove(message.InstanceId, out var enemy))
        {
            WorldMessenger.Pub(new EnemyCampaignDieMessage(
                CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS, enemy.ShouldBeHitPos));
            if (Manager.AliveEnemies.Count == 0)
            {
                Win();
            }
        }
    }

    private void Lose()
    {
        if (!Decide())
        {
            return;
        }

        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.defeat));
        Manager.SetImmortalAllEnemies();
        Manager.EndFight(hasWon: false);
        if (CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS)
        {
            CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
            WorldMessenger.Pub<CampaignScope, CampaignLoseMessage>(new CampaignLoseMessage(LoseType.Boss));
            return;
        }

        CampaignService.OnStageLose();
        CampaignService.CurrentWave = CampaignConstant.WAVE_MIN;
        WorldMessenger.Pub<CampaignScope, CampaignLoseMessage>(new CampaignLoseMessage(LoseType.Normal));
    }

    private void Win()
    {
        if (!Decide())
        {
            return;
        }

        // What still flies can't take back what is won.
        Manager.Player!.SetImmortal(true);
        var wave = CampaignService.CurrentWave;
        var winType = wave switch
        {
            CampaignConstant.WAVE_BOSS => WinType.Boss,
            CampaignConstant.WAVE_LOOP => WinType.Loop,
            CampaignConstant.WAVE_MAX - 1 => WinType.BeforeBoss,
            _ => WinType.Normal,
        };
        switch (winType)
        {
            case WinType.Boss:
                Manager.EndFight(hasWon: true);
                WorldMessenger.Pub<CampaignScope, BossWinMessage>(default);
                CampaignService.OnStageClear();
                CampaignService.CurrentWave = CampaignConstant.WAVE_MIN;
                break;
            case WinType.BeforeBoss:
                CampaignService.CurrentWave = CampaignConstant.WAVE_BOSS;
                Manager.Player.CharacterStatsBridge.ChangeHealthByPercent(1);
                break;
            case WinType.Normal:
                CampaignService.CurrentWave = wave + 1;
                break;
        }

        WorldMessenger.Pub<CampaignScope, CampaignWinMessage>(new CampaignWinMessage(winType));
    }

    // Whatever happens after that belongs to no wave.
    private bool Decide()
    {
        Manager.Countdown.Stop();
        return !isDecided && (isDecided = true);
    }
}
