using Xunit;

namespace Engine.Tests;

public class ContentFolderTests
{
    [Theory]
    [InlineData("pages", null)]
    [InlineData("tables", "tables")]
    [InlineData("fonts", "fonts/OpenSans-Bold.ttf")]
    [InlineData("fonts/NotoSansTC-Bold.otf", "fonts/NotoSansTC-Bold.otf")]
    [InlineData("", "content")]
    public void A_game_that_was_not_unpacked_as_a_whole_says_so(string lost, string? told)
    {
        var program = Directory.CreateTempSubdirectory("program").FullName;
        var content = Path.Combine(program, "content");
        foreach (var file in (string[])["art/a.svg", "motions/a.json", "pages/a.html", "tables/a.csv", "texts/a.csv", .. Fonts.Files])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, file))!);
            File.WriteAllText(Path.Combine(content, file), "");
        }

        Directory.Move(Path.Combine(content, lost), Path.Combine(program, "lost"));
        if (told is null)
        {
            Assert.Equal(content, ContentFolder.Find(program));
        }
        else
        {
            Assert.Contains(told, Assert.Throws<HostException>(() => ContentFolder.Find(program)).Message);
        }

        Directory.Delete(program, recursive: true);
    }
}
