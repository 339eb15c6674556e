using System.Net;
using System.Text;

namespace Game.Tests;

/// <summary>A server of the game that answers what a test wants, and the settings of a device that uses it.</summary>
internal sealed class GameServer : IDisposable
{
    private readonly HttpListener listener;

    /// <param name="deviceFolder">Where the settings go.</param>
    /// <param name="secret">The key with which the device signs.</param>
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

    public (int Status, string Body) Answer { get; set; }

    /// <summary>All that was asked, with what came along.</summary>
    public List<(HttpListenerRequest Request, string Body)> Requests { get; } = [];

    public void Dispose() => listener.Close();

    /// <summary>Listens on a port of this machine that nobody else has.</summary>
    public static HttpListener Listen(out int port)
    {
        for (var tries = 1; ; tries++)
        {
            var listener = new HttpListener();
            port = Random.Shared.Next(20000, 60000);
            listener.Prefixes.Add($"http://127.0.0.1:{port}/");
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (tries < 20)
            {
                // Somebody has it.
            }
        }
    }

    private void Reply(IAsyncResult asked)
    {
        if (!listener.IsListening)
        {
            return;
        }

        var context = listener.EndGetContext(asked);
        using (var body = new StreamReader(context.Request.InputStream))
        {
            Requests.Add((context.Request, body.ReadToEnd()));
        }

        context.Response.StatusCode = Answer.Status;
        context.Response.Close(Encoding.UTF8.GetBytes(Answer.Body), willBlock: true);
        listener.BeginGetContext(Reply, null);
    }
}
