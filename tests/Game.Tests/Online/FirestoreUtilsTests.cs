using FirebaseBackend;
using Money;
using Xunit;

namespace Game.Tests.Online;

public class FirestoreUtilsTests
{
    private static readonly Dictionary<string, object?> Document = new()
    {
        ["large"] = (1L << 32) + 1,
        ["double"] = 0.5,
        ["text"] = "rose",
        ["list"] = new List<object?> { 1L },
        ["none"] = null,
    };

    [Fact]
    public void Values_are_read_in_their_kind_and_missing_ones_as_their_default()
    {
        Assert.Equal(1, FirestoreUtils.ToInt(Document, "large"));
        Assert.Equal((1L << 32) + 1, FirestoreUtils.ToLong(Document, "large"));
        Assert.Equal(0.5f, FirestoreUtils.ToFloat(Document, "double"));
        Assert.Equal([1L], FirestoreUtils.ToList(Document, "list"));
        Assert.Equal(7, FirestoreUtils.ToInt(Document, "missing", 7));
        Assert.Equal(7f, FirestoreUtils.ToFloat(Document, "missing", 7));
        Assert.Equal("", FirestoreUtils.ToString(Document, "missing"));
        Assert.Empty(FirestoreUtils.ToDictionary(Document, "missing"));
    }

    [Fact]
    public void A_value_of_another_kind_is_an_error()
    {
        Assert.Throws<InvalidCastException>(() => FirestoreUtils.ToFloat(Document, "large"));
        Assert.Throws<InvalidCastException>(() => FirestoreUtils.ToInt(Document, "double"));
        Assert.Throws<InvalidCastException>(() => FirestoreUtils.ToDictionary(Document, "list"));
        Assert.Throws<InvalidCastException>(() => FirestoreUtils.ToString(Document, "none"));
    }

    [Fact]
    public void Maps_are_keyed_by_numbers_in_digits_and_names_of_values()
    {
        Assert.Equal(["-5", "101"], FirestoreUtils.ConvertToDictionary(new SortedList<int, int> { [101] = 1, [-5] = 2 }).Keys);
        Assert.Equal(["gem"], FirestoreUtils.ConvertToDictionary(new Dictionary<MoneyType, int> { [MoneyType.gem] = 1 }).Keys);
    }
}
