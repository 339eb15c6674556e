using Platform;

namespace Settings;

/// <summary>Opens the developers' web pages, or pages in the content folder if the settings contain no address.</summary>
public static class WebPages
{
    private static Platform.Settings Addresses => PlatformServices.Current.Settings;

    public static void OpenStore() => Open(Addresses.StorePage, "update");

    public static void OpenPrivacyPolicy() => Open(Addresses.PrivacyPolicy, "privacy");

    public static void OpenSupportForm() => Open(Addresses.SupportForm, "support");

    public static void OpenCommunity() => Open(Addresses.Community, "community");

    private static void Open(string address, string page)
    {
        var game = Game.Current;
        if (address.Length == 0)
        {
            var translated = $"pages/{page}.{LocalizeService.GetSelectedLocale().Identifier}.html";
            var file = game.Content.Has(translated) ? translated : $"pages/{page}.en.html";
            address = new Uri(Path.Combine(Path.GetFullPath(game.Content.Folder), file)).AbsoluteUri;
        }

        game.Device.OpenLink(address);
    }
}
