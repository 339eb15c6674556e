using Xunit;

namespace Engine.Tests;

public sealed class TableTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    private enum Kind
    {
        money,
        gacha_chest,
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Cells_are_parsed_as_the_requested_types()
    {
        var rows = CreateTable("""
            id,level,#why,attack,ready,kind,rewards,name,
            # a note,,,,,,,,
            7,1,x,1.5E3,TRUE,gacha_chest,money:0:500;gacha_chest:2:1,"Big, ""red""
            hat",
            ,,,,,,,,
            7,2,, -0.25 ,false,money,,,
            """).Read(static row => (
                Id: row.Key("id").Int, Level: row.Level("level"), Attack: row["attack"].Double, Ready: row["ready"].Bool,
                Kind: row["kind"].Enum<Kind>(), Name: row["name"].Text,
                Rewards: row["rewards"].List(static part => (part[0].Enum<Kind>(), part[1].Int, part[2].Value(decimal.Parse)))));

        Assert.Equal(2, rows.Count);
        Assert.Equal((7, 1, 1500, true, Kind.gacha_chest, "Big, \"red\"\nhat"),
            (rows[0].Id, rows[0].Level, rows[0].Attack, rows[0].Ready, rows[0].Kind, rows[0].Name.ReplaceLineEndings("\n")));
        Assert.Equal([(Kind.money, 0, 500m), (Kind.gacha_chest, 2, 1m)], rows[0].Rewards);
        Assert.Equal((-0.25, "", 0), (rows[1].Attack, rows[1].Name, rows[1].Rewards.Count));
    }

    [Theory]
    [InlineData("id,level,kind\n1,1,money\n1,2,gold", 3, "kind")]
    [InlineData("id,level,kind\n1,1,money\n1,2,1", 3, "kind")]
    [InlineData("id,level,kind\n1.5,1,money", 2, "id")]
    [InlineData("id,level,kind\n,1,money", 2, "id")]
    [InlineData("id,level,kind\n1,1", 2, "kind")]
    [InlineData("id,level\n1,1", 1, "kind")]
    [InlineData("id,level,kind,speed\n1,1,money,2", 1, "speed")]
    [InlineData("id,level,kind,id\n1,1,money,1", 1, "id")]
    [InlineData("id,level,kind\n1,1,money\n1,3,money", 3, "level")]
    [InlineData("id,level,kind\n1,2,money", 2, "level")]
    [InlineData("id,level,kind\n1,1,money\n2,1,money\n1,1,money", 4, "level")]
    [InlineData("id,level,kind\n1,1,money\n\"1\n\",2,money\n1,9,money", 5, "level")]
    public void An_error_names_file_line_and_column(string csv, int line, string column)
    {
        var error = Assert.Throws<InvalidDataException>(() => CreateTable(csv).Read(static row =>
            (row.Key("id").Int, row.Level("level"), row["kind"].Enum<Kind>())));
        Assert.StartsWith($"heroes.csv, line {line}, column \"{column}\": ", error.Message);
    }

    [Fact]
    public void A_table_without_rows_is_an_error_unless_it_may_be_empty()
    {
        var table = CreateTable("id,level\n# no heroes yet,\n");
        Assert.Equal("heroes.csv has no rows.", Assert.Throws<InvalidDataException>(() => table.Read(Read)).Message);
        Assert.Empty(table.Read(Read, mayBeEmpty: true));

        static int Read(TableRow row) => row.Key("id").Int;
    }

    [Fact]
    public void A_repeated_key_is_an_error()
    {
        var error = Assert.Throws<InvalidDataException>(() =>
            CreateTable("id\na\nb\na").Read(static row => row.Key("id").Text));
        Assert.Equal("heroes.csv, line 4, column \"id\": a is already in line 2.", error.Message);
    }

    [Fact]
    public void Text_tables_have_a_column_for_each_language()
    {
        Directory.CreateDirectory(Path.Combine(folder, "texts"));
        File.WriteAllText(Path.Combine(folder, "texts", "quest.csv"), "\uFEFFkey,#note,en,zh-Hans\nhello,x,Hi\\nyou,你好\nbye,,Bye,");
        File.WriteAllText(Path.Combine(folder, "texts", "a.csv"), "key,vi\nhello,Chào");

        var tables = new Content(folder).ReadTextTables().ToList();
        Assert.Equal(["a", "quest"], tables.Select(static table => table.Name));
        Assert.Equal(["en", "zh-Hans"], tables[1].Languages);
        Assert.Equal(["Hi\nyou", "你好"], tables[1].Rows[0].Texts);
        Assert.Equal(["Bye", ""], tables[1].Rows[1].Texts);
    }

    private Table CreateTable(string csv)
    {
        Directory.CreateDirectory(Path.Combine(folder, "tables"));
        File.WriteAllText(Path.Combine(folder, "tables", "heroes.csv"), csv);
        return new Content(folder).ReadTable("heroes");
    }
}
