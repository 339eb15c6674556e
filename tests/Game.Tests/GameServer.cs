using System.Net;
using System.Text;

namespace Game.Tests;

/// <summary>
/// A local server whose answers a test sets. It also writes the settings with which a device uses it.
/// </summary>
internal sealed class GameServer : IDisposable
{
    private readonly HttpListener listener;

    /// <param name="deviceFolder">The folder of the device, where the settings are written.</param>
    /// <param name="secret">The key with which the device signs its requests.</param>
    public GameServer(string deviceFolder, string secret)
    {
        listener = Listen(out var port);
        listener.BeginGetContext(Reply, null);
        Directory.CreateDirectory(deviceFolder);
        File.WriteAllText(Path.Combine(deviceFolder, "appsettings.local.json"),
            $$"""
            {
                "ApiScheme": "http", "ApiHost": "127.0.0.1", "ApiPort": {{port}}, "ApiVersion": 3, "GameId": 7,
                "ApiSecretKey": "{{secret}}"
            }
            """);
    }

    /// <summary>The answer to all requests from now on.</summary>
    public (int Status, string Body) Answer { get; set; }

    /// <summary>All requests so far, each with its body.</summary>
    public List<(HttpListenerRequest Request, string Body)> Requests { get; } = [];

    public void Dispose() => listener.Close();

    /// <summary>Listens on a free port of this machine.</summary>
    public static HttpListener Listen(out int port)
    {
        for (var attempt = 1; ; attempt++)
        {
            var listener = new HttpListener();
            port = Random.Shared.Next(20000, 60000);
            listener.Prefixes.Add($"http://127.0.0.1:{port}/");
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (attempt < 20)
            {
                // The port is in use: try another one.
            }
        }
    }

    private void Reply(IAsyncResult result)
    {
        if (!listener.IsListening)
        {
            return;
        }

        var context = listener.EndGetContext(result);
        using (var body = new StreamReader(context.Request.InputStream))
        {
            Requests.Add((context.Request, body.ReadToEnd()));
        }

        context.Response.StatusCode = Answer.Status;
        context.Response.Close(Encoding.UTF8.GetBytes(Answer.Body), willBlock: true);
        listener.BeginGetContext(Reply, null);
    }
}
