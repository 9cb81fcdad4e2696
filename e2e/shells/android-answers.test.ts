import { randomUUID } from "node:crypto";
import { expect } from "vitest";
import { filesIn } from "../../local-server/conversation/attachments";
import { PushAnswer } from "../../src/lib/native-push";
import { parseNativeSessionState } from "../../src/lib/native-session";
import { parseDownloadAnswer, parseShareAnswer } from "../../src/shells/android/export-attachment";
import {
  parseOutboxAcknowledgeResult,
  parseOutboxFlushResult,
  parseOutboxSendResult,
} from "../../src/shells/android/outbox/answers";
import { readPendingPush } from "../../src/shells/android/push/push-records";
import { parseBegunSignIn, parseCallbackState } from "../../src/shells/android/sign-in/browser-answers";
import { parseMobileUpdateState } from "../../src/shells/android/updates/update-state";
import { journey } from "../support/journey";
import { androidApp, serverId } from "./android-app";

journey("gets nothing from the Android app that it would not take", async ({ open, server }) => {
  // A page without the client, so that nobody else asks.
  const page = await open("김서연", "/licenses/index.html", androidApp);
  // Picks the plugin from the operation's name: "checkForUpdate" and "downloadAndInstall" go to
  // MobileUpdate, and "getSessionState" goes to MobileAuth. An operation with "update" or
  // "install" in its name would therefore never reach MobileAuth. The options travel as JSON
  // inside the script, so they must be plain data.
  const ask = (operation: string, options: object = {}) => {
    const plugin = /update|install/i.test(operation) ? "MobileUpdate" : "MobileAuth";
    const given = JSON.stringify({ serverId, ...options });
    return page.evaluate(`Capacitor.nativePromise("${plugin}", "${operation}", ${given})`);
  };

  const session = parseNativeSessionState(await ask("getSessionState"));
  expect(session).toMatchObject({ serverId, online: true, userId: "user-seoyeon" });
  const { userId, accountId, organizationId } = session;
  const expectedSession = { userId, accountId, organizationId };

  expect(PushAnswer.parse(await ask("hasPushNavigation"))).toEqual({ pending: false });
  await page.evaluate("androidApp.openPush({ eventId: 'event-0001', kind: 'mention' })");
  expect(readPendingPush(await ask("getPushNavigation"))).toMatchObject({ serverId, kind: "mention" });

  const files = [...filesIn(server.company)];
  // Takes the first attachment of the general channel. If there were none, the id would be
  // undefined and JSON would leave it out of the request.
  const [attachmentId] = files.find(([, { conversationId }]) => conversationId === "general") ?? [];
  const file = { attachmentId, fileName: "회의록.pdf" };
  parseDownloadAnswer(await ask("downloadAttachment", file));
  parseShareAnswer(await ask("shareAttachment", file));

  // Makes a new id for each call, so two calls are two messages and not one sent again.
  const send = (text: string) => {
    const flags = { allowNonMemberMentions: false, confirmChannelMention: false };
    const message = {
      clientMessageId: randomUUID(),
      text,
      priority: "standard",
      attachmentIds: [],
      ...flags,
    };
    const path = "/api/v1/channels/general/messages";
    return ask("sendOrQueueMessage", { path, body: message, expectedSession });
  };
  expect(parseOutboxSendResult(await send("안녕하세요"))).toMatchObject({ delivery: "sent" });
  await page.context().setOffline(true);
  // Without a network the same call must not fail but keep the message, which makes the number of
  // waiting ones 1.
  expect(parseOutboxSendResult(await send("곧 갑니다"))).toMatchObject({
    delivery: "queued",
    pendingCount: 1,
  });
  expect(parseNativeSessionState(await ask("getSessionState"))).toMatchObject({ online: false, userId });
  await page.context().setOffline(false);
  const flushed = parseOutboxFlushResult(await ask("flushQueuedMessages", { expectedSession }));
  // The one message queued offline is the one delivered here. The first had been sent directly and
  // must not appear again.
  expect(flushed.delivered).toHaveLength(1);
  server.switches.disturb({ path: "/api/v1/channels/general/messages", method: "POST", status: 422 });
  const { delivery, queueId } = parseOutboxSendResult(await send("받지 않는 글"));
  expect(delivery).toBe("rejected");
  // A refused message stays on record under its queueId. The flush reports it as failed, and
  // acknowledging it brings the number of failed ones from 1 to 0.
  const { failed } = parseOutboxFlushResult(await ask("flushQueuedMessages", { expectedSession }));
  expect(failed).toMatchObject([{ queueId }]);
  const left = parseOutboxAcknowledgeResult(
    await ask("acknowledgeFailedMessage", { queueId, expectedSession }),
  );
  expect(left).toEqual({ acknowledged: true, failedCount: 0 });

  expect(parseMobileUpdateState(await ask("checkForUpdate")).available).toBe(true);
  const installation = parseMobileUpdateState(await ask("downloadAndInstall"));
  // Nobody has allowed the app to install anything yet, so the installation must stop at this
  // question.
  expect(installation).toMatchObject({ status: "permission_required" });

  const teamId = "global";
  expect(parseNativeSessionState(await ask("switchTeam", { teamId })).organizationId).toBe(teamId);
  expect(parseNativeSessionState(await ask("logout")).authenticated).toBe(false);
  const password = "haeon-2026";
  const email = "seoyeon@haeon.example";
  // Signing in again after the logout must lead back to the same account as at the start.
  expect(parseNativeSessionState(await ask("loginLocal", { email, password })).accountId).toBe(accountId);
  const username = "minjun";
  expect(parseNativeSessionState(await ask("loginLdap", { username, password })).userId).toBe("user-minjun");
  expect(parseBegunSignIn(await ask("beginOidcLogin"))).toEqual({ serverId });
  // The sign-in goes in steps: it is begun, confirmed with this button, reported as available and
  // then completed.
  await page.getByRole("button", { name: "로그인", exact: true }).click();
  expect(parseCallbackState(await ask("getOidcCallbackState"))).toEqual({ serverId, available: true });
  // The sign-in before this one was another person's, so getting the first user back shows that
  // the session was really replaced.
  expect(parseNativeSessionState(await ask("completeOidcLogin")).userId).toBe(userId);
});
