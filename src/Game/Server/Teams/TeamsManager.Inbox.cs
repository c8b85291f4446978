namespace Tumblebox;

// Lives that team mates have given: they wait on the server until the game fetches them, and become spare lives.
public sealed partial class TeamsManager
{
    public const float INBOX_CALL_INTERVAL = 60;

    /// <summary>By which the server's storage tells them from other things.</summary>
    const string GIFT = "gift";

    static float m_inboxTimer;
    static bool m_inboxCalledFirstTime;
    static bool m_forceInboxCallOnce;

    /// <summary>The server has said what is in it. Until then it is asked again: the lives may be all there are.</summary>
    static bool m_isInboxKnown;

    static void UpdateInbox()
    {
        m_inboxTimer += Time.delta;
        if (m_inboxCalledFirstTime && !m_forceInboxCallOnce && !(m_inboxTimer >= INBOX_CALL_INTERVAL && (isMyAskLivesActive || !m_isInboxKnown)))
            return;
        (m_inboxCalledFirstTime, m_forceInboxCallOnce, m_isInboxKnown, m_inboxTimer) = (true, false, false, 0);
        StorageRead(HanldeStorageRead);
    }

    /// <summary>Calls nobody back without a team.</summary>
    static void StorageRead(Action<StorageReadEntryResponse[]> callback)
    {
        if (Profile.server.token.Length == 0 || teamId == 0)
            return;
        Ask(ServerManager.STORAGE_READ, new StorageReadRequest(), (code, data) =>
        {
            if (code != ServerManager.SUCCESS_RESPONSE_CLIENT || !data.isArray)
                return;
            m_isInboxKnown = true;
            StorageReadEntryResponse[] gifts = [.. data.Where(static entry => entry["metadata"]["id"].asString == GIFT).Select(ServerRecord.Read<StorageReadEntryResponse>)];
            callback(gifts);
            if (gifts.Length > 0)
                StorageAccept(gifts);
        }, SLOW_TIMEOUT);
    }

    static void StorageAccept(StorageReadEntryResponse[] entries) =>
        Ask(ServerManager.STORAGE_ACCEPT, new StorageAcceptRequest { resp_id = string.Join(',', entries.Select(static entry => entry.resp_id)) }, static (_, _) => { }, SLOW_TIMEOUT);

    /// <summary>The server sends a gift again until it hears that it has arrived: each counts once.</summary>
    static void HanldeStorageRead(StorageReadEntryResponse[] entries)
    {
        var known = Profile.teams.storageLivesRespId;
        if (entries.Length > 0)
        {
            Profile.SaveTogether(() =>
            {
                foreach (var entry in entries.Where(entry => !known.Contains(entry.resp_id)))
                {
                    known.Add(entry.resp_id);
                    if (Profile.lives.vouchers.Count < LivesManager.MAX_VOUCHERS_WITH_HELPS)
                        LivesManager.AddVoucher(LifeVoucher.SourceType.TEAM_MATE, entry.nick, 1);
                }
            });
        }
        else if (known.Count > 0)
        {
            known.Clear();
            Profile.Save();
        }
    }

    sealed class StorageReadRequest
    {
        public string token = Profile.server.token;
    }

    sealed class StorageAcceptRequest
    {
        public string token = Profile.server.token;
        public string resp_id = "";
    }
}
