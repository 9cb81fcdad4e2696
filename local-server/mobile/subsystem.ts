/*
 * Serves the mobile app: what it may use, a ticket for the realtime connection, and the message
 * behind a push event. Capabilities are derived from the mobile settings on each request, so a
 * changed setting shows at once. Events aren't stored separately but built from the person's
 * notifications.
 */
import * as z from "zod/mini";
import { PushTargetEvent, RealtimeTicket } from "../../src/contracts/mobile";
import { conversationsIn } from "../conversation/conversation";
import { notificationsOf } from "../conversation/notifications";
import { found } from "../core/errors";
import { realtimeTicketsOf } from "../core/realtime-tickets";
import { openRoute, route } from "../core/route";
import type { Subsystem } from "../core/subsystem";
import { entranceOf } from "../sign-in/entrance";
import { loseMobileInfrastructure, mobileSettings } from "./settings";

/** What only the Android app asks for, and whether it may. Nobody sends push messages here: a notification's id stands for its event. */
export const mobile: Subsystem = {
  routes: [
    ...mobileSettings.routes,
    openRoute("GET", "/mobile/capabilities", ({ company, http }) => {
      // Token sign-in needs both the setting and the infrastructure; with either one false it is
      // reported as off. The push relay depends on its own flag only.
      const { loginEnabled, infrastructureReady, pushRelayReady } = mobileSettings.of(company);
      return http.json({
        authenticationMode: entranceOf(company).authMode,
        features: { mobileTokenAuth: loginEnabled && infrastructureReady, pushRelay: pushRelayReady },
      });
    }),
    route("POST", "/mobile/realtime-ticket", async (call) => {
      // The body must be an empty object; any key in it is refused.
      await call.body(z.strictObject({}));
      return call.answer(RealtimeTicket, realtimeTicketsOf(call.company).issue(call.session));
    }),
    route("GET", "/mobile/events/:eventId", (call) => {
      // Leaves only notifications that have a channel and a message to point to, so the id of a
      // mail notification counts as unknown here.
      const ofMessages = notificationsOf(call.person).filter((one) => one.type !== "mail");
      const notification = call.pick(ofMessages, "eventId");
      const { channelId, messageId, messageSequence, isMention, preview, actor } = notification;
      const { kind, teamId } = found(conversationsIn(call.company).get(channelId), "conversation");
      return call.answer(PushTargetEvent, {
        eventId: notification.id,
        kind: isMention ? "mention" : "message",
        organizationId: teamId,
        conversation: { id: channelId, kind },
        message: { id: messageId, sequence: messageSequence },
        notification: { title: actor.displayName, body: preview },
      });
    }),
  ],
  deeds: { loseMobileInfrastructure },
};
