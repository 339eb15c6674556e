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
    public void A_missing_part_of_the_content_is_named_in_the_error(string missing, string? expected)
    {
        var program = Directory.CreateTempSubdirectory("program").FullName;
        var content = Path.Combine(program, "content");
        foreach (var file in (string[])["art/a.svg", "motions/a.json", "pages/a.html", "tables/a.csv", "texts/a.csv", .. Fonts.Files])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, file))!);
            File.WriteAllText(Path.Combine(content, file), "");
        }

        Directory.Move(Path.Combine(content, missing), Path.Combine(program, "moved"));
        if (expected is null)
        {
            Assert.Equal(content, ContentFolder.Find(program));
        }
        else
        {
            Assert.Contains(expected, Assert.Throws<HostException>(() => ContentFolder.Find(program)).Message);
        }

        Directory.Delete(program, recursive: true);
    }
}
