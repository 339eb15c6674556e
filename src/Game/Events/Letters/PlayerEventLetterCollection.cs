using Events;

namespace EventLetter;

/// <summary>The player's letters, tickets and drawn prizes in a season of the letter event.</summary>
public sealed class PlayerEventLetterCollection : PlayerSeason<PlayerEventLetterCollection>
{
    public int Ticket { get; set; }

    /// <summary>How many prizes were drawn.</summary>
    public int NumberGacha { get; set; }

    public Dictionary<int, PlayerLetter> Letters { get; } = [];

    /// <summary>How often each prize was drawn.</summary>
    public Dictionary<int, PlayerLetter> ItemGacha { get; } = [];

    /// <summary>Whether the player has looked at the letters.</summary>
    public bool FirstShowEvent { get; set; }

    /// <summary>Adds a quantity to the count of a letter or prize.</summary>
    public static void AddToCount(Dictionary<int, PlayerLetter> counts, int id, int quantity)
    {
        if (!counts.TryGetValue(id, out var count))
        {
            counts.Add(id, count = new PlayerLetter { Id = id });
        }

        count.Quantity += quantity;
    }

    protected override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        Ticket = fields.Value("ticket", Ticket);
        NumberGacha = fields.Value("number_gacha", NumberGacha);
        fields.Items("letters", Letters, static letter => letter.Id);
        fields.Items("item_gacha", ItemGacha, static prize => prize.Id);
        FirstShowEvent = fields.Value("first_show", FirstShowEvent);
    }
}
