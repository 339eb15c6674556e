using Character;
using Character.UI;
using Gameplay.Mode;
using Skill;

namespace Game.Tests.Battle;

public class DamageNumbersTests
{
    [Fact]
    public void What_strikes_one_spot_at_once_is_one_number_for_the_hero_and_one_for_all_helpers()
    {
        using var folder = new TempFolder();
        using var campaign = new TrueCampaign(folder, 10601, isWatched: true);
        Assert.True(campaign.Until(static () => ManagerModeBase.Instance?.AliveEnemies.Count > 2));
        CharacterBridge[] enemies = [.. ManagerModeBase.Instance!.AliveEnemies.Values.Take(3)];
        (enemies[0].Object.Position, enemies[1].Object.Position, enemies[2].Object.Position) = (new(3, 0), new(4, 0), new(9, 0));
        for (var i = 0; i < 3; i++)
        {
            Hit(enemies[0], 100, isHeroAttack: true);
            Hit(enemies[0], 10);
            Hit(enemies[1], 1);
            Hit(enemies[2], 5);
        }

        Assert.Equal(["300", "33", "15"], Numbers());

        // Later damage gets a number of its own.
        campaign.Seconds(0.5);
        Hit(enemies[2], 7);
        Assert.Contains("7", Numbers());

        void Hit(CharacterBridge enemy, double damage, bool isHeroAttack = false) => enemy.CharacterDamageBridge.TakeDamage(
            new DamageTransfer(new BigNumber(UnitType.normal, damage), false, campaign.Hero, enemy) { IsHeroAttack = isHeroAttack });

        IEnumerable<string> Numbers() => campaign.Game.Scene.Root.Children
            .Where(static thing => thing.Active).Select(static thing => thing.Get<TextHpInGame>()?.Value.ToString()).OfType<string>();
    }

    [Theory]
    [InlineData(10205, false)]
    [InlineData(10905, true)]
    public void No_number_stands_on_another(int stage, bool hasMenu)
    {
        using var folder = new TempFolder();
        using var campaign = new TrueCampaign(folder, stage, isWatched: true);
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 150);
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.health, 350);
        if (hasMenu)
        {
            campaign.Game.World.Camera.Reframe(Board.RaisedFraming.Ground, Board.RaisedFraming.Size, 0);
        }

        // Two numbers may overlap for a moment, until one of them has moved away.
        var touching = new Dictionary<(TextHpInGame, TextHpInGame), int>();
        for (var frame = 0; frame < 1500; frame++)
        {
            foreach (var skill in (int[])[101, 102, 106, 107, 112])
            {
                SingleBehaviour.Of<SkillManager>().ActiveSkill(skill);
            }

            campaign.Seconds(1 / 60.0);
            TextHpInGame[] all = [.. campaign.Game.Scene.Root.Children
                .Where(static thing => thing.Active).Select(static thing => thing.Get<TextHpInGame>()).OfType<TextHpInGame>()
                .Where(static text => !text.IsLeaving)];
            touching = all.SelectMany(one => all.Where(other => one != other && one.Kind <= other.Kind && Touch(one, other))
                .Select(other => (one, other))).ToDictionary(static pair => pair, pair => touching.GetValueOrDefault(pair) + 1);
            Assert.DoesNotContain(touching.Values, static frames => frames > 9);
        }

        static bool Touch(TextHpInGame one, TextHpInGame other)
        {
            var area = one.Area;
            area.Inflate(-2, -2);
            return area.IntersectsWith(other.Area);
        }
    }
}
