/*
 * Sets and clears a person's reminder for a message. PUT puts a fresh reminder into the person's
 * map and starts a background task that waits for its time; DELETE takes the entry out again.
 * Neither cancels a task that is already waiting, so the task checks the map when it wakes to
 * learn whether its reminder still counts.
 */
import { randomUUID } from "node:crypto";
import { MessageReminder, UpdateMessageReminderRequest } from "../../src/contracts/messages";
import type { Person } from "../core/company";
import { ownState } from "../core/own-state";
import { type Route, route } from "../core/route";
import { messageOf } from "./message";
import { notify } from "./notifications";

/** By message id. */
const remindersOf = ownState((_: Person) => new Map<string, MessageReminder>());

export const reminderRoutes: readonly Route[] = [
  route("PUT", "/conversations/:conversationId/messages/:messageId/reminder", async (call) => {
    const { conversation, message } = messageOf(call);
    const { company, person, user } = call;
    const { remindAt } = await call.body(UpdateMessageReminderRequest);
    const place = { channelId: conversation.id, messageId: message.id };
    const reminder = { id: randomUUID(), ...place, remindAt, createdAt: company.now() };
    const reminders = remindersOf(person);
    reminders.set(message.id, reminder);
    company.inBackground(async () => {
      await company.pauseUntil(remindAt);
      // Compares the object itself, not the message id: a second PUT stores another object under
      // the same id, so the older task wakes, finds a different reminder and stops. After a DELETE
      // the lookup gives undefined, with the same result.
      if (reminders.get(message.id) !== reminder) return;
      reminders.delete(message.id);
      notify(company, conversation, message, user, "reminder");
    });
    return call.answer(MessageReminder, reminder);
  }),
  route("DELETE", "/conversations/:conversationId/messages/:messageId/reminder", (call) => {
    remindersOf(call.person).delete(call.param("messageId"));
    return call.done();
  }),
];
