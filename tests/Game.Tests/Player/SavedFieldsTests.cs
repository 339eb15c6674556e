using System.Text;
using System.Text.Json.Nodes;
using Authentication;
using Platform;
using Tutorial;

namespace Game.Tests.Player;

public sealed class SavedFieldsTests : IDisposable
{
    private readonly TestHost device = new();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Every_saved_collection_is_read_as_it_was_written()
    {
        var sampleValues = new SampleValues(new Random(7));
        var savers = typeof(PlayerSaveLoadService).GetProperties()
            .Select(property => property.GetValue(Singleton.Of<PlayerSaveLoadService>())).OfType<SaveLoadService>().ToArray();
        Assert.True(savers.Length >= 7);
        foreach (var saver in savers)
        {
            var collection = (BasePlayerComponent)Activator.CreateInstance(saver.GetType().GetGenericArguments()[0])!;
            sampleValues.FillProperties(collection);

            var document = DocumentJson.Read(SavedFields.Write(collection, forDevice: true));
            var loadedCollection = Read(collection.GetType(), document);

            Assert.Equal(
                $"{saver.CollectionName} {SampleValues.Describe(collection)}",
                $"{saver.CollectionName} {SampleValues.Describe(loadedCollection)}");
        }
    }

    [Fact]
    public void Collection_is_written_in_the_documented_format()
    {
        var moneys = new PlayerMoneyCollection { PlayerId = "rose", LastSaveTime = device.Now };
        moneys.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1250.5));

        Assert.Equal(
            """
            {"_id":"rose","last_save_time":"@2026-05-04T12:00:00.0000000Z","moneys":{"gem":{"money_type":1,"money_value":{"normal":{"unit_type":0,"unit_value":250.5},"A":{"unit_type":1,"unit_value":1.0}}}}}
            """,
            Encoding.UTF8.GetString(SavedFields.Write(moneys, forDevice: false)));
    }

    [Theory]
    [InlineData(-0.0)]
    [InlineData(2)]
    [InlineData(1.5e-7)]
    [InlineData(12345678901234568)]
    [InlineData(-1e17)]
    [InlineData(double.MaxValue)]
    [InlineData(double.NegativeInfinity)]
    public void Double_is_read_as_the_same_double(double value) => Assert.Equal(
        value, DocumentJson.Read(DocumentJson.Write(new Dictionary<string, object?> { ["value"] = value }))["value"]);

    // Players have files like these. If one of these lines had to be changed, they would lose progress.
    [Theory]
    [InlineData(typeof(PlayerMoneyCollection), """{"moneys":{"gold":{"money_type":0,"money_value":{"normal":{"unit_type":0,"unit_value":1.5}}}}}""")]
    [InlineData(typeof(PlayerAuthCollection), """{"name":"Rose","device_id":"d","device_model":"m","register_time":"@2026-01-02T03:04:05.0000000Z","login_time":"@2026-01-02T03:04:06.0000000Z","is_get_support_gift":true,"is_get_community_gift":true,"is_rename":true,"email":"r@h","is_selected_conflict_data":false}""")]
    [InlineData(typeof(PlayerTutorialCollection), """{"done_tutorial":[1,19],"current_tutorial":{"tutorial_feature_type":2,"step":3,"tutorial_state":1},"is_play_story_game":true,"is_used_x2_speed_free":true,"is_x2_speed_interrupt":true,"is_first_tap_fight_boss":true}""")]
    public void Files_of_the_first_version_can_still_be_read(Type type, string file)
    {
        var collection = (ISaved)Read(type, DocumentJson.Read(file));

        var newJson = JsonNode.Parse(SavedFields.Write(collection, forDevice: true))!;
        foreach (var (key, value) in JsonNode.Parse(file)!.AsObject())
        {
            Assert.Equal($"{key} {value}", $"{key} {newJson[key]}");
        }
    }

    [Theory]
    [InlineData("""{}""", "0")]
    [InlineData("""{"unknown":[1],"moneys":{"?":{"money_type":1,"money_value":{"?":{"unit_type":1,"unit_value":2.0}}}}}""", "2A")]
    [InlineData("""{"moneys":{"a":{"money_type":1,"money_value":{"?":{"unit_value":2.0}}},"b":{"money_type":1}}}""", "2")]
    [InlineData("""{"moneys":{"a":{"money_type":4294967297,"money_value":{"?":{"unit_value":2.0}}}}}""", "2")]
    [InlineData("""{"moneys":{"a":{"money_type":1,"money_value":{"?":{"unit_value":2}}}}}""", null)]
    [InlineData("""{"moneys":[]}""", null)]
    public void Missing_keys_keep_defaults_and_a_wrong_type_makes_a_document_unreadable(string document, string? gems)
    {
        string Read() => SavedFields.Read<PlayerMoneyCollection>(DocumentJson.Read(document))
            .GetMoney(MoneyType.gem).GetValueTextInNormal(true);

        if (gems is null)
        {
            Assert.Throws<InvalidDataException>(Read);
        }
        else
        {
            Assert.Equal(gems, Read());
        }
    }

    [Fact]
    public void Values_for_this_device_only_are_not_written_to_the_cloud()
    {
        var tutorials = new PlayerTutorialCollection { IsX2SpeedInterrupt = true, IsPlayStoryGame = true };

        var cloudDocument = DocumentJson.Read(SavedFields.Write(tutorials, forDevice: false));

        Assert.Equal(
            ["_id", "last_save_time", "done_tutorial", "current_tutorial", "is_play_story_game", "is_used_x2_speed_free",
                "is_first_tap_fight_boss"],
            cloudDocument.Keys);
        Assert.False(SavedFields.Read<PlayerTutorialCollection>(cloudDocument).IsX2SpeedInterrupt);
    }

    private static object Read(Type type, IReadOnlyDictionary<string, object?> document) =>
        typeof(SavedFields).GetMethod(nameof(SavedFields.Read))!.MakeGenericMethod(type).Invoke(null, [document])!;
}
