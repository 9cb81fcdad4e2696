/*
 * Connects channels with outside tools in both directions. Incoming webhooks turn a post to an
 * address with a token into a channel message; outgoing ones are matched against new messages and
 * send those to a target address with a signature. The records shown in the console are stored
 * together with a token or secret that stays out of them. Incoming hooks are kept per company,
 * because a post brings nothing but its token, while outgoing hooks are kept per team. The
 * delivery log and failure count are updated in place by deliver.
 */
import { createHmac, randomBytes, randomUUID } from "node:crypto";
import {
  IncomingWebhook,
  IncomingWebhookCreate,
  IncomingWebhookCreated,
  IncomingWebhookPage,
  IncomingWebhookPayload,
  IncomingWebhookUpdate,
  OutgoingWebhook,
  OutgoingWebhookCreate,
  OutgoingWebhookCreated,
  OutgoingWebhookPage,
  OutgoingWebhookUpdate,
  type WebhookDelivery,
  WebhookDeliveryList,
} from "../../../src/contracts/console/webhooks";
import { conversationFor, conversationsIn } from "../../conversation/conversation";
import { postMessage } from "../../conversation/messages";
import type { Company, Team } from "../../core/company";
import { found, Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { type Call, openRoute, type Route, route } from "../../core/route";
import { nameOf } from "../../people/people";
import { integrationSettings } from "../policies";
import { checkAddress } from "./addresses";

/**
 * The record is what answers contain. The token lies beside it so that listing records doesn't
 * hand it out, and teamId says whose settings apply.
 */
interface Incoming {
  record: IncomingWebhook;
  token: string;
  teamId: string;
}

interface Outgoing {
  record: OutgoingWebhook;
  secret: string;
  /** Latest first. */
  deliveries: WebhookDelivery[];
}

const incomingIn = ownState((_: Company): Incoming[] => []);
const outgoingIn = ownState((_: Team): Outgoing[] => []);

/**
 * Fields shared by both kinds of webhook. The channel is looked up on behalf of the caller, and
 * conversations of other kinds are refused. The display name is a copy from the time of creation.
 */
function newRecord(call: Call, channelId: string) {
  const { conversation } = conversationFor(call.company, channelId, call.user);
  if (conversation.kind !== "channel") throw new Refusal(400, "WEBHOOK_CHANNEL", "Webhooks serve channels");
  return {
    id: randomUUID(),
    channelId,
    channelDisplayName: conversation.displayName,
    enabled: true,
    createdAt: call.company.now(),
    createdByDisplayName: nameOf(call.company, call.user.id),
  };
}

function teamOf(call: Call): Team {
  return call.company.team(call.user.teamId);
}

const pickIncoming = (call: Call<"webhookId">): Incoming => {
  call.needRole("workspace_admin");
  return found(
    incomingIn(call.company).find(({ record }) => record.id === call.param("webhookId")),
    "Webhook",
  );
};

const pickOutgoing = (call: Call<"webhookId">): Outgoing => {
  call.needRole("workspace_admin");
  return found(
    outgoingIn(teamOf(call)).find(({ record }) => record.id === call.param("webhookId")),
    "Webhook",
  );
};

/** Passes on what people write in a channel, signed, to the addresses that want it. */
export function deliverMessages(company: Company): void {
  company.listen((event) => {
    // Bots are left out, and incoming webhooks post as bots, so a message that came in through a
    // hook isn't sent out again and can't go round in a loop.
    if (event.type !== "message.created" || event.message.systemEvent || event.message.author.kind === "bot")
      return;
    const { message } = event;
    const team = company.team(message.organizationId);
    if (!integrationSettings.of(team).enableOutgoingWebhooks) return;
    // Only the first word counts, in lower case: "Deploy now" gives "deploy". A message without
    // text gives an empty word.
    const [firstWord = ""] = message.text.trim().toLowerCase().split(/\s+/);
    for (const webhook of outgoingIn(team)) {
      const { record } = webhook;
      // No trigger words means that every message is wanted. For "deploy", the word "dep" matches
      // as a prefix but not in exact mode.
      const isWanted =
        record.triggerWords.length === 0 ||
        record.triggerWords.some((word) =>
          record.triggerMode === "exact" ? firstWord === word : firstWord.startsWith(word),
        );
      if (record.enabled && record.channelId === message.channelId && isWanted) {
        // The loop doesn't wait for the answer, so a slow target doesn't hold up the other
        // webhooks.
        company.inBackground(() => deliver(company, webhook, message.id, message.text));
      }
    }
  });
}

async function deliver(company: Company, webhook: Outgoing, messageId: string, text: string): Promise<void> {
  const { record, secret, deliveries } = webhook;
  const delivery: WebhookDelivery = {
    id: randomUUID(),
    messageId,
    status: "pending",
    attempts: 1,
    responseStatus: null,
    error: null,
    createdAt: company.now(),
    completedAt: null,
  };
  // Entered as pending before the request starts, so the log shows it while it runs. The same
  // object is completed below.
  deliveries.unshift(delivery);
  const body = JSON.stringify({ messageId, text });
  // The signature covers exactly this string, so the same body must be sent; serialising it a
  // second time could break the match. The receiver checks it against the raw body.
  const signature = createHmac("sha256", secret).update(body).digest("hex");
  try {
    const headers = { "content-type": "application/json", "x-pellora-signature": signature };
    // fetch doesn't throw on an error status. A 500 is recorded as failed with its number, while a
    // broken connection lands in the catch, with the error text and no status.
    const { status, ok } = await fetch(record.targetUrl, { method: "POST", body, headers });
    Object.assign(delivery, { status: ok ? "delivered" : "failed", responseStatus: status });
  } catch (error) {
    Object.assign(delivery, { status: "failed", error: String(error).slice(0, 200) });
  }
  delivery.completedAt = company.now();
  // Set after a failed attempt as well, since both outcomes come through here.
  record.lastDeliveredAt = delivery.completedAt;
  // Counts failures in a row: after two, another makes three, and one success sets it back to 0.
  record.consecutiveFailures = delivery.status === "delivered" ? 0 : record.consecutiveFailures + 1;
}

export const webhookRoutes: readonly Route[] = [
  route("GET", "/incoming-webhooks", (call) => {
    const settings = integrationSettings.of(teamOf(call));
    // The list covers the whole company, so it is narrowed to the caller's team.
    const own = incomingIn(call.company).filter(({ teamId }) => teamId === call.user.teamId);
    return call.answer(IncomingWebhookPage, {
      webhooks: own.map(({ record }) => record),
      enableIncomingWebhooks: settings.enableIncomingWebhooks,
      enableWebhookDisplayNameOverride: settings.enableWebhookDisplayNameOverride,
      canManage: call.user.role !== "member",
    });
  }),
  route("POST", "/incoming-webhooks", async (call) => {
    call.needRole("workspace_admin");
    const { name, description, channelId, allowDisplayNameOverride } = await call.body(IncomingWebhookCreate);
    const token = randomBytes(24).toString("base64url");
    const webhook: IncomingWebhook = {
      ...newRecord(call, channelId),
      name,
      description,
      allowDisplayNameOverride,
      tokenHint: token.slice(-4),
      lastUsedAt: null,
    };
    incomingIn(call.company).unshift({ record: webhook, token, teamId: call.user.teamId });
    // The leading slash replaces the path of the current request and keeps its origin. The answer
    // carries the full token in this address; later lists show just the last four characters.
    const url = new URL(`/api/v1/hooks/${token}`, call.http.req.url).href;
    return call.answer(IncomingWebhookCreated, { webhook, url });
  }),
  route("PATCH", "/incoming-webhooks/:webhookId", async (call) => {
    const { record } = pickIncoming(call);
    // The assign changes the stored record itself and returns it, so there is nothing to write
    // back.
    return call.answer(IncomingWebhook, Object.assign(record, await call.body(IncomingWebhookUpdate)));
  }),
  route("DELETE", "/incoming-webhooks/:webhookId", (call) => {
    const webhooks = incomingIn(call.company);
    webhooks.splice(webhooks.indexOf(pickIncoming(call)), 1);
    return call.done();
  }),
  openRoute("POST", "/hooks/:token", async (call) => {
    const { company } = call;
    const webhook = incomingIn(company).find(({ token }) => token === call.param("token"));
    const { record, teamId } = found(webhook, "Webhook");
    if (!record.enabled || !integrationSettings.of(company.team(teamId)).enableIncomingWebhooks) {
      throw new Refusal(403, "WEBHOOK_DISABLED", "This webhook is switched off");
    }
    const { text, displayName, username } = await call.body(IncomingWebhookPayload);
    const channel = found(conversationsIn(company).get(record.channelId), "Channel");
    if (channel.kind === "channel" && channel.archivedAt) {
      throw new Refusal(409, "CHANNEL_ARCHIVED", "The channel is archived");
    }
    // Without permission the record's own name is used. With it, displayName comes before
    // username, but ?? skips only null and undefined: an empty displayName with username "ci" ends
    // at the record's name.
    const name = (record.allowDisplayNameOverride && (displayName ?? username)) || record.name;
    // The id comes from the webhook and not from the name, so posts under different names still
    // share one author id.
    const bot = {
      id: `bot-${record.id}`,
      accountId: `bot-${record.id}`,
      displayName: name,
      kind: "bot" as const,
    };
    postMessage(company, channel, bot, { text });
    // Comes after posting, so refused requests don't count as use.
    record.lastUsedAt = company.now();
    return call.done();
  }),

  route("GET", "/outgoing-webhooks", (call) =>
    call.answer(OutgoingWebhookPage, {
      webhooks: outgoingIn(teamOf(call)).map(({ record }) => record),
      enableOutgoingWebhooks: integrationSettings.of(teamOf(call)).enableOutgoingWebhooks,
      canManage: call.user.role !== "member",
    }),
  ),
  route("POST", "/outgoing-webhooks", async (call) => {
    call.needRole("workspace_admin");
    const { channelId, targetUrl, ...rest } = await call.body(OutgoingWebhookCreate);
    // Checked before a secret is made or anything is stored, so a refused address leaves no trace.
    checkAddress(teamOf(call), targetUrl, "OUTGOING_WEBHOOK_ADDRESS");
    const signingSecret = randomBytes(24).toString("base64url");
    const webhook: OutgoingWebhook = {
      ...newRecord(call, channelId),
      ...rest,
      targetUrl,
      signingSecretHint: signingSecret.slice(-4),
      consecutiveFailures: 0,
      lastDeliveredAt: null,
    };
    // A new webhook starts with an empty log; the secret is kept here because deliver needs it to
    // sign.
    outgoingIn(teamOf(call)).unshift({ record: webhook, secret: signingSecret, deliveries: [] });
    return call.answer(OutgoingWebhookCreated, { webhook, signingSecret });
  }),
  route("PATCH", "/outgoing-webhooks/:webhookId", async (call) => {
    const { record } = pickOutgoing(call);
    return call.answer(OutgoingWebhook, Object.assign(record, await call.body(OutgoingWebhookUpdate)));
  }),
  route("DELETE", "/outgoing-webhooks/:webhookId", (call) => {
    const webhooks = outgoingIn(teamOf(call));
    // pickOutgoing returns the stored entry itself, which indexOf needs in order to find its
    // place.
    webhooks.splice(webhooks.indexOf(pickOutgoing(call)), 1);
    return call.done();
  }),
  route("GET", "/outgoing-webhooks/:webhookId/deliveries", (call) =>
    call.answer(WebhookDeliveryList, { deliveries: pickOutgoing(call).deliveries.slice(0, 200) }),
  ),
];
