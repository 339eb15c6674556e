namespace PlayerData;

public sealed partial class ResourceKinds
{
    public ResourceKind Letter { get; } = new(ResourceType.event_letter_letter) { Picture = LoadSpriteService.LoadEvenLetter };

    public ResourceKind LetterTicket { get; } = new(ResourceType.event_letter_ticket)
    {
        Picture = static _ => LoadSpriteService.LoadEventLetterTicket(),
    };
}
