namespace PlayerData;

/// <summary>An upload of changed collections to the cloud.</summary>
/// <param name="PlayerId">The id of the player to whom the collections belong.</param>
/// <param name="KnownUploadStamps">The stamps that this device knows. The cloud refuses the upload if it has another one.</param>
/// <param name="Collections">The collections to upload.</param>
/// <param name="Documents">The content of the collections when the upload was prepared, by their names.</param>
/// <param name="IsComplete">
/// Whether the upload has all collections of the player. A cloud without a profile only accepts a complete upload.
/// </param>
internal sealed record CloudUpload(
    string PlayerId,
    string[] KnownUploadStamps,
    List<SaveLoadService> Collections,
    IReadOnlyDictionary<string, byte[]?> Documents,
    bool IsComplete);
