using Base;
using Engine;
using Xunit;

namespace Game.Tests.Results;

public class LogicCodeTests
{
    // A code without a text would show players its key, and a long one does not fit its note.
    [Fact]
    public void EveryCodeHasAShortTextInEveryLanguage()
    {
        var texts = new Content(ContentFolder.Find()).Texts().SelectMany(table => table.Rows)
            .ToDictionary(row => row.Key, row => row.Texts);
        Assert.All(typeof(LogicCode).GetFields(), code =>
            Assert.All(texts[$"logic_code_{code.GetRawConstantValue()}"], text => Assert.InRange(text.Length, 1, 45)));
    }
}
