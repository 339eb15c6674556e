using Authentication;
using Settings.Message;

namespace Game.Tests.Player;

public sealed class ProfileTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<string> results = [];

    private static PlayerAuthService Profile => PlayerService.PlayerAuthService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("Ros", LogicCode.NAME_IS_INVALID)]
    [InlineData("Rose of Thorns", LogicCode.NAME_IS_INVALID)]
    [InlineData("      ", LogicCode.NAME_IS_INVALID)]
    [InlineData("\u3164\u3164\u3164\u3164", LogicCode.NAME_IS_INVALID)]
    [InlineData("Ro\u200Bse", LogicCode.NAME_IS_INVALID)]
    [InlineData("Rose\nRose", LogicCode.NAME_IS_INVALID)]
    [InlineData("Ros\u00E9\u0301\u0301\u0301\u0301\u0301", LogicCode.NAME_IS_INVALID)]
    [InlineData("xRudEx", LogicCode.NAME_CONTAIN_BANNED_WORD)]
    [InlineData("Ngọc 👩‍👩‍👧 玫瑰", LogicCode.NOT_ENOUGH_RESOURCES)]
    [InlineData("Rose", LogicCode.NOT_ENOUGH_RESOURCES)]
    [InlineData("玫瑰", LogicCode.NOT_ENOUGH_RESOURCES)]
    [InlineData("玫", LogicCode.NAME_IS_INVALID)]
    public void Invalid_name_is_rejected_for_the_first_reason_that_applies(string name, int expectedCode)
    {
        Rename(1, name);

        Assert.Equal([$"{expectedCode}"], results);
        Assert.False(Profile.IsRename());
    }

    [Theory]
    [InlineData("en", "Rose")]
    [InlineData("vi", "Hồng")]
    [InlineData("zh-Hans", "玫瑰")]
    [InlineData("zh-Hant", "玫瑰")]
    public void Shortest_valid_name_has_the_length_that_the_texts_mention(string language, string name)
    {
        host.StartAsNewPlayer(language);
        foreach (var key in (string[])[LocalizeConstant.NAME_LENGTH, "logic_code_133"])
        {
            Assert.Equal($"{name.Length}", Texts.Text(key).First(char.IsDigit).ToString());
        }

        Assert.Equal((true, false), (PlayerAuthHelper.IsValidName(name), PlayerAuthHelper.IsValidName(name[1..])));
    }

    [Fact]
    public void Renaming_asks_for_confirmation_costs_gems_and_publishes_a_message()
    {
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 1200);
        WorldMessenger.Sub<RenameMessage>(() => results.Add($"{Profile.GetPlayerName()} has {Gems}"));

        Rename(1000, "Hoa Hồng Gai");
        host.Click("#cancel");
        host.RunSeconds(1);
        Assert.Empty(results);

        Rename(1000, "Hoa Hồng Gai");
        host.Click("#ok");
        host.RunSeconds(1);
        Assert.Equal(["0", "Hoa Hồng Gai has 200"], results);
    }

    [Fact]
    public void Support_and_community_gifts_are_given_only_once()
    {
        for (var time = 0; time < 2; time++)
        {
            Profile.GetSupportGift();
            Profile.GetCommunityGift();
        }

        Assert.Equal(800, Gems);
    }

    private void Rename(int price, string name)
    {
        Profile.OnRename(
            new BigNumber(UnitType.normal, price), name, ["RuDe"], result => results.Add($"{result.LogicCode}"));
        host.RunSeconds(1);
    }
}
