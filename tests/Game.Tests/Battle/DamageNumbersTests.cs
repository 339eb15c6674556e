using Character;
using Character.UI;
using Gameplay.Mode;
using Skill;

namespace Game.Tests.Battle;

public class DamageNumbersTests
{
    [Fact]
    public void Simultaneous_hits_nearby_are_summed_into_one_number_per_kind()
    {
        using var folder = new TempFolder();
        using var campaign = new CampaignHost(folder, 10601, isDrawn: true);
        Assert.True(campaign.RunUntil(static () => ManagerModeBase.Instance?.AliveEnemies.Count > 2));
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
        campaign.RunSeconds(0.5);
        Hit(enemies[2], 7);
        Assert.Contains("7", Numbers());

        void Hit(CharacterBridge enemy, double damage, bool isHeroAttack = false) => enemy.CharacterDamageBridge.TakeDamage(
            new DamageTransfer(new BigNumber(UnitType.normal, damage), false, campaign.Hero, enemy) { IsHeroAttack = isHeroAttack });

        IEnumerable<string> Numbers() => campaign.Game.Scene.Root.Children
            .Where(static item => item.Active).Select(static item => item.Get<TextHpInGame>()?.Value.ToString()).OfType<string>();
    }

    [Theory]
    [InlineData(10205, false)]
    [InlineData(10905, true)]
    public void Damage_numbers_do_not_overlap(int stage, bool hasMenu)
    {
        using var folder = new TempFolder();
        using var campaign = new CampaignHost(folder, stage, isDrawn: true);
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 150);
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.health, 350);
        if (hasMenu)
        {
            campaign.Game.World.Camera.Reframe(Board.RaisedFraming.GroundLine, Board.RaisedFraming.Magnification, 0);
        }

        // Two numbers may overlap for a moment, until one of them has moved away.
        var overlaps = new Dictionary<(TextHpInGame, TextHpInGame), int>();
        for (var frame = 0; frame < 1500; frame++)
        {
            foreach (var skill in (int[])[101, 102, 106, 107, 112])
            {
                SingleBehaviour.Of<SkillManager>().ActiveSkill(skill);
            }

            campaign.RunSeconds(1 / 60.0);
            TextHpInGame[] numbers = [.. campaign.Game.Scene.Root.Children
                .Where(static item => item.Active).Select(static item => item.Get<TextHpInGame>()).OfType<TextHpInGame>()
                .Where(static text => !text.IsLeaving)];
            overlaps = numbers.SelectMany(first => numbers
                .Where(second => first != second && first.Kind <= second.Kind && Overlap(first, second))
                .Select(second => (first, second))).ToDictionary(static pair => pair, pair => overlaps.GetValueOrDefault(pair) + 1);
            Assert.DoesNotContain(overlaps.Values, static frames => frames > 9);
        }

        static bool Overlap(TextHpInGame first, TextHpInGame second)
        {
            var area = first.Area;
            area.Inflate(-2, -2);
            return area.IntersectsWith(second.Area);
        }
    }
}
