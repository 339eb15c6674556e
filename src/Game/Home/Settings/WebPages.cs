/*
 * Pairs each public method's configured address with the name of a local page, and lets OpenPage
 * choose between them and hand the result to the device.
 */
using Platform;

namespace Settings;

/// <summary>Opens the developers' web pages, or pages in the content folder if the settings contain no address.</summary>
public static class WebPages
{
    private static Platform.Settings Addresses => PlatformServices.Current.Settings;

    public static void OpenStore() => OpenPage(Addresses.StorePage, "update");

    public static void OpenPrivacyPolicy() => OpenPage(Addresses.PrivacyPolicy, "privacy");

    public static void OpenSupportForm() => OpenPage(Addresses.SupportForm, "support");

    public static void OpenCommunity() => OpenPage(Addresses.Community, "community");

    private static void OpenPage(string address, string page)
    {
        var game = Game.Current;
        if (address.Length == 0)
        {
            // For page "privacy" and locale "de" this gives pages/privacy.de.html. Without such a
            // file the English page is taken, so each page name needs one.
            var translatedFile = $"pages/{page}.{LocalizeService.GetSelectedLocale().Identifier}.html";
            var file = game.Content.Has(translatedFile) ? translatedFile : $"pages/{page}.en.html";
            // A file URI needs an absolute path, so the content folder is resolved first.
            address = new Uri(Path.Combine(Path.GetFullPath(game.Content.Folder), file)).AbsoluteUri;
        }

        game.Device.OpenLink(address);
    }
}
