/*
 * Adds the social requests to QVServerAction as extension methods. Each sends its fields through
 * Ask, goes on only when the outcome is Done, and turns the short keys of the answer into typed
 * values, so that callers of the requests see no JSON. The nickname change also stores its result,
 * while the others just return theirs. ParseOtherPlayerProfile sends nothing; it is the reading
 * half of user_profile_show_doing.
 */
using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>Nickname, rankings and other players' profiles. Each answers null when the request failed.</summary>
public static class SocialActions
{
    extension(QVServerAction server)
    {
        /// <summary>Returns the name as the server has stored it.</summary>
        /// <param name="number">Rises with each change, so that no late copy undoes a newer one.</param>
        public async Task<string?> account_nickname_change_doing(string newNickname, int number, CancellationToken ct)
        {
            var fields = new JsonObject { ["newNickname"] = newNickname, ["saveVer"] = number };
            var answer = await server.Ask("account_nickname_change", "account", fields, ct);
            if (answer.Outcome != Outcome.Done)
                return null;
            // The name from the answer is kept, not the one asked for, and under the number that
            // was sent with this change.
            var stored = answer.Text("newNickname");
            Nickname.Store(stored, number);
            return stored;
        }

        public async Task<(RankingData[] Rows, int OwnRank)?> ranking_get_list_doing(Board board, CancellationToken ct)
        {
            var answer = await server.Ask(
                "ranking_get_list",
                "stage",
                new() { ["rankingType"] = (int)board },
                ct,
                isBackground: true
            );
            if (answer.Outcome != Outcome.Done)
                return null;
            // Only a raid's rows have their server read from the answer; on the other boards each
            // row gets the player's own server. A row without a gender becomes Unknown.
            var rows = answer.Rows.Select(row => new RankingData(
                RankingOrder: row["RO"].Int(),
                UserName: row["NI"].Text(),
                Result: row["RV"].Finite(),
                ProfileNumber: row["PC"].Int(),
                ServerNumber: board.IsRaid() ? row["SN"].Int() : server.iServerNo,
                UserNumber: row["UN"].Int(),
                Gender: row["GD"] is { } gender ? (Gender)gender.Int() : Gender.Unknown
            ));
            // Rows ranked below 1 are dropped, so ranks 0, 1 and 2 leave two rows. The spread also
            // runs the lazy Select here, once, and the caller gets a finished array.
            return ([.. rows.Where(row => row.RankingOrder >= 1)], answer.Int("MyR"));
        }

        /// <summary>The player's rank on every board; 0 is unranked.</summary>
        public async Task<Dictionary<Board, int>?> ranking_get_personal_doing(
            CancellationToken ct,
            bool isBackground = false
        ) =>
            await server.Ask("ranking_get_personal", "stage", [], ct, isBackground) is { Outcome: Outcome.Done } answer
                ? Boards.All.ToDictionary(board => board, board => answer.Int(board.Key()))
                : null;

        /// <summary>Also null when there is no such player.</summary>
        public async Task<ProfileData?> user_profile_show_doing(int user, CancellationToken ct) =>
            await server.Ask("user_profile_show", "user", new() { ["tUN"] = $"{user}" }, ct)
                is { Outcome: Outcome.Done, All: [JsonObject profile, ..] }
            && profile["FD"].Int() != 0
                ? ParseOtherPlayerProfile(user, profile)
                : null;

        /// <summary>For a list that shows names. Of a player who is gone it is the number.</summary>
        public async Task<string?> GetNickname(int user, CancellationToken ct)
        {
            JsonObject fields = new() { ["tUN"] = $"{user}" };
            var answer = await server.Ask("user_profile_show", "user", fields, ct, isBackground: true);
            if (answer.Outcome != Outcome.Done)
                return null;
            // An empty name falls back to the number, so user 42 gives "42", and null is left to
            // mean a failed request.
            var name = answer.Part(0)["NI"].Text();
            return name.Length > 0 ? name : $"{user}";
        }

        // The number comes from the caller, as it was asked for, and is not read from the profile.
        // The request above checks FD before it calls this, so a player who does not exist never
        // gets this far by that way.
        public static ProfileData ParseOtherPlayerProfile(int user, JsonObject profile)
        {
            // PO stands in for a missing POB, and the result in turn for a missing POC: a profile
            // with PO alone shows the same power as best and as current.
            var best = profile["POB"] ?? profile["PO"];
            // Anything but an array counts as an empty party. The result still has PartySize
            // places: a slot past the array's end, or one holding null, becomes -1, and surplus
            // entries are left out.
            var party = profile["EM"] as JsonArray ?? [];
            return new ProfileData
            {
                UserNum = user,
                Gender = (Gender)Int("GD"),
                ProfileCharKey = Int("PC"),
                ProfileFrameKey = Int("PFR"),
                Nickname = profile["NI"].Text(),
                VipTier = Int("VIP"),
                ServerName = ServerRegion.GetServerDisplayName(Int("SN")),
                GuildName = profile["GN"].Text(),
                Ranking = Int("RK"),
                BestBattlePower = best.Finite(),
                BattlePower = (profile["POC"] ?? best).Finite(),
                PlayerLevel = Int("PLV"),
                JobTier = Int("JT"),
                MaxClearStage = Int("STG"),
                PlayTimeSec = profile["PT"].Number<long>(),
                CollectionZirerNum = Int("ELC"),
                ConquestAreaCount = Int("CQC"),
                WeaponValue = Int("WP"),
                CoreIndex = Int("CO"),
                CastleIndex = Int("FO"),
                BarrierIndex = Int("RP"),
                Party =
                [
                    .. Enumerable.Range(0, Wire.PartySize).Select(slot => party.ElementAtOrDefault(slot)?.Int() ?? -1),
                ],
            };

            int Int(string key) => profile[key].Int();
        }
    }
}
