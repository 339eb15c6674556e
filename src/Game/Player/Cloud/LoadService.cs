using FirebaseBackend;
using Platform;

namespace ServerAdminDatabase;

/// <summary>Loads one document of the server's configuration, once.</summary>
public sealed class LoadService<T>(string documentName)
    where T : class, ISaved, new()
{
    private T? snapshot;

    /// <summary>The document; null until it has been loaded.</summary>
    public T? GetSnapshot() => snapshot;

    /// <summary>Loads the document unless it is loaded already. Returns whether this call has loaded it.</summary>
    public async Task<bool> Load()
    {
        if (snapshot is not null)
        {
            return false;
        }

        snapshot = await LoadFromFirestore() ?? snapshot;
        return snapshot is not null;
    }

    private async Task<T?> LoadFromFirestore()
    {
        try
        {
            var answer = await Singleton.Of<FirebaseService>()
                .GetDocument(ServerAdminConstant.SERVER_ADMIN_COLLECTION_NAME, documentName).Get();
            switch (answer.Answer)
            {
                case CloudAnswer.Found:
                    var document = SavedFields.Read<T>(answer.Document);
                    Log.Info($"[LOAD FROM SERVER_ADMIN] {typeof(T).Name} ID = {documentName} FOUND");
                    return document;
                case CloudAnswer.Unreadable:
                    throw new InvalidDataException($"{documentName} is unreadable.");
                case CloudAnswer.Failed:
                    throw answer.Error!;
            }
        }
        catch (Exception error)
        {
            Log.Error($"[LOAD FROM SERVER_ADMIN] ERROR: {error.Message}");
        }

        return null;
    }
}
