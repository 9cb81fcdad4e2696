/*
 * Keeps the display name of the signed-in person in the shared state. Whenever the selected
 * connection changes, the old name is cleared and, if a server is online, the name is requested
 * through the native plugin and stored.
 */
import * as z from "zod/mini";
import { User } from "../../../contracts/people";
import type { KnownText } from "../../../language/texts";
import { getNativePlugin } from "../../../lib/native-plugins";
import { getOnlineServer, type MobileCore, runAnew, selectConnection } from "../mobile-core";
import { parseAnswer } from "../parse-answer";

const failure: KnownText = "계정 정보를 불러오지 못했습니다.";

const Account = z.object({ user: User });

async function fetchAccountName(serverId: string): Promise<string> {
  const { status, body } = await getNativePlugin("MobileAuth").requestJson({
    serverId,
    path: "/api/v1/me",
    method: "GET",
  });
  // Checked before parsing, so an error answer is reported with its status, such as 503, and not
  // as malformed account data.
  if (status < 200 || status > 299) throw new Error(`${failure} (${status})`);
  return parseAnswer(Account, body, "서버의 계정 정보가 올바르지 않습니다.").user.displayName;
}

/** Finds out the name of whoever is signed in; returns the end. */
export function followAccountName(app: MobileCore): () => void {
  return runAnew(app, "account-name", selectConnection, ({ apply }) => {
    const server = getOnlineServer(app.state);
    // Name and loading flag change in one patch: no old name stays beside a new connection, and
    // without an online server nothing loads.
    app.patch({ accountName: undefined, accountLoading: server !== undefined });
    if (server === undefined) return;
    // Each outcome goes through apply, so a superseded request can neither store its name nor end
    // the loading of its successor.
    fetchAccountName(server.serverId)
      .then((accountName) => apply(() => app.patch({ accountName })))
      .catch((error) => apply(() => app.fail(error)))
      .finally(() => apply(() => app.patch({ accountLoading: false })));
  });
}
