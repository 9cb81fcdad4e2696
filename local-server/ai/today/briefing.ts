/*
 * Builds a person's list for today from what is stored at the moment of asking: notifications,
 * unfinished points of the latest recap and saved messages. Three finders produce items without a
 * status, and findTodayItems adds how the person has dealt with each, sorts them and cuts the
 * list. Only that status is stored, by item id, so the ids must come out the same each time the
 * list is built. Changing an item writes to dealtOf and answers with a newly built briefing.
 */
import { TodayBriefing, type TodayItem, TodayItemUpdate } from "../../../src/contracts/ai/today";
import { conversationsWith, displayNameOf } from "../../conversation/conversation";
import { savedIdsOf } from "../../conversation/message";
import { notificationsOf } from "../../conversation/notifications";
import type { Company, Person, TeamUser } from "../../core/company";
import { ownState } from "../../core/own-state";
import { type Route, route } from "../../core/route";
import { toLine } from "../assistant/answer";
import { calendarOf, nextEventsOf } from "../calendar/calendar";
import { reportsOf } from "./reports";

/**
 * An item as a finder makes it; status and completedAt are added from the matching Dealt in
 * findTodayItems.
 */
type Found = Omit<TodayItem, "status" | "completedAt">;
type Dealt = Pick<TodayItem, "status" | "completedAt">;

/** How the person has dealt with an item, by its id. */
export const dealtOf = ownState((_: Person) => new Map<string, Dealt>());

/**
 * The order is the rank that compare uses, so moving an entry changes the order of everyone's
 * list.
 */
const kinds: readonly TodayItem["kind"][] = [
  "reminder",
  "important",
  "action_item",
  "open_question",
  "risk",
  "unread",
  "saved",
];
const priorities: readonly TodayItem["priority"][] = ["urgent", "important", "standard"];

function findNotified(person: Person): Found[] {
  return notificationsOf(person)
    .slice(-100)
    .flatMap((notification): Found[] => {
      const id = `notification-${notification.id}`;
      // A read notification normally drops out, but one that the person has dealt with here stays,
      // so that a completed item does not vanish once it is read. Mail is left out either way.
      if (notification.type === "mail" || (notification.readAt && !dealtOf(person).has(id))) return [];
      const { type, priority, actor, preview, createdAt: occurredAt, ...place } = notification;
      const { channelId, channelDisplayName, messageId, messageSequence } = place;
      const isDirect = notification.conversationType === "direct";
      // The type goes before the priority: a reminder of standard priority is still a "reminder".
      // Anything else is "unread" at standard priority and "important" above it, with the exact
      // priority kept in its own field.
      const kind = type === "reminder" ? "reminder" : priority === "standard" ? "unread" : "important";
      return [
        {
          id,
          kind,
          title: isDirect ? actor.displayName : `${actor.displayName} · ${channelDisplayName}`.slice(0, 180),
          text: toLine(preview, 180) || channelDisplayName,
          priority,
          occurredAt,
          source: { channelId, channelDisplayName, messageId, messageSequence },
        },
      ];
    });
}

function findSaved(company: Company, person: Person, user: TeamUser): Found[] {
  // The limit of twenty applies to the saved ids before the messages are looked up, so an id not
  // found in the person's conversations still takes a place.
  const ids = [...savedIdsOf(person)].slice(-20);
  return conversationsWith(company, user.id).flatMap((conversation) => {
    const channelDisplayName = displayNameOf(company, conversation, user.id).slice(0, 120).trim();
    return conversation.messages
      .filter(({ id }) => ids.includes(id))
      .map(({ id: messageId, sequence: messageSequence, author, text, priority, createdAt }) => ({
        id: `saved-${messageId}`,
        kind: "saved" as const,
        title: `${author.displayName} · ${channelDisplayName}`.slice(0, 180),
        text: toLine(text, 600) || channelDisplayName,
        priority,
        occurredAt: createdAt,
        source: { channelId: conversation.id, channelDisplayName, messageId, messageSequence },
      }));
  });
}

function findUnfinished(person: Person): Found[] {
  const { recap } = reportsOf(person).recap;
  return (recap?.insights ?? []).flatMap(({ kind, text, sources: [source] }): Found[] => {
    // Decisions and other kinds need no action and are skipped. Only the first source is used, and
    // an insight without one is dropped because the id and the link both depend on it.
    if ((kind !== "action_item" && kind !== "open_question" && kind !== "risk") || !source) return [];
    // The id comes from the source message and not from the recap, so the person's mark still
    // applies when a later recap cites the same message.
    return [
      {
        id: `recap-${source.messageId}`,
        kind,
        title: source.channelDisplayName,
        text,
        priority: "standard",
        occurredAt: recap?.generatedAt ?? "",
        source,
      },
    ];
  });
}

/**
 * Each difference counts only if those before it are zero. Completed items sink to the end, then
 * kind, priority and the later time decide: yesterday's reminder stands above today's urgent
 * unread message, because kind is compared before priority.
 */
function compare(one: TodayItem, other: TodayItem): number {
  return (
    Number(one.status === "completed") - Number(other.status === "completed") ||
    kinds.indexOf(one.kind) - kinds.indexOf(other.kind) ||
    priorities.indexOf(one.priority) - priorities.indexOf(other.priority) ||
    Date.parse(other.occurredAt) - Date.parse(one.occurredAt)
  );
}

/** What the person has yet to deal with, from what is stored now. */
export function findTodayItems(company: Company, user: TeamUser): TodayItem[] {
  const person = company.person(user.accountId);
  // The cut to 100 comes after sorting, so completed items are the first to fall off. An item
  // without an entry in dealtOf is active.
  return [...findNotified(person), ...findUnfinished(person), ...findSaved(company, person, user)]
    .map((item): TodayItem => {
      const dealt = dealtOf(person).get(item.id);
      return { ...item, status: dealt?.status ?? "active", completedAt: dealt?.completedAt ?? null };
    })
    .toSorted(compare)
    .slice(0, 100);
}

function brief(company: Company, user: TeamUser): TodayBriefing {
  const person = company.person(user.accountId);
  return {
    generatedAt: company.now(),
    calendarConnected: calendarOf(person).connections.length > 0,
    calendarStale: false,
    calendarSyncedAt: company.now(),
    calendarEvents: nextEventsOf(person),
    items: findTodayItems(company, user),
  };
}

export const briefingRoutes: readonly Route[] = [
  route("GET", "/ai/today", (call) => call.answer(TodayBriefing, brief(call.company, call.user))),
  route("POST", "/ai/today", (call) => call.answer(TodayBriefing, brief(call.company, call.user))),
  route("PATCH", "/ai/today/items/:itemId", async (call) => {
    const { company, person, user } = call;
    // The id is looked up in the list as it is now, so marks can only be set on items the person
    // would see.
    const { id } = call.pick(findTodayItems(company, user), "itemId");
    const { status } = await call.body(TodayItemUpdate);
    // Any status other than completed clears the time, so reopening an item leaves no old
    // completedAt behind.
    dealtOf(person).set(id, { status, completedAt: status === "completed" ? company.now() : null });
    return call.answer(TodayBriefing, brief(company, user));
  }),
];
