import { randomUUID } from "node:crypto";
import * as z from "zod";
import type { Preferences, PresenceStatus, Profile } from "../../src/contracts/account";
import type {
  AuthorKind,
  ChannelRole,
  NotificationLevel,
  SidebarCategory,
} from "../../src/contracts/conversations";
import type { Attachment, CustomEmojiRef, Message } from "../../src/contracts/messages";
import type { InvitationPolicy, TeamKind, UserStatus, WorkspaceRole } from "../../src/contracts/people";
import { RealtimeEvent } from "../../src/contracts/realtime";
import { ContractFault, found } from "../errors";
import type { Session } from "./sessions";

/** A person or a bot. In each of their teams they are one user more. */
export interface Person {
  accountId: string;
  kind: AuthorKind;
  username: string;
  displayName: string;
  email: string;
  status: UserStatus;
  profile: Profile;
  preferences: Preferences;
  lastActiveAt: string | null;
  /** What others see while nobody is signed in as this person. */
  restingPresence: PresenceStatus;
  savedMessageIds: Set<string>;
}

export interface TeamUser {
  id: string;
  accountId: string;
  teamId: string;
  role: WorkspaceRole;
  joinedAt: string;
  /** The sidebar categories that this person made, in their order. */
  categories: Omit<SidebarCategory, "sortOrder">[];
}

export interface Team {
  id: string;
  name: string;
  slug: string;
  kind: TeamKind;
  logoUpdatedAt: string | null;
  invitationPolicy: InvitationPolicy;
}

/** A member's place in a conversation, with all that is theirs alone. */
export interface Seat {
  role: ChannelRole;
  joinedAt: string;
  favorite: boolean;
  muted: boolean;
  notificationLevel: NotificationLevel;
  readSequence: number;
  hidden: boolean;
}

export interface StoredMessage extends Omit<Message, "reactions" | "savedByMe" | "replyCount"> {
  replyCount: number;
  /** Emoji to the ids of the users who reacted with it, first reaction first. */
  reactors: Map<string, Set<string>>;
}

export interface StoredFile {
  attachment: Attachment;
  bytes: Uint8Array<ArrayBuffer>;
  conversationId: string;
  userId: string;
  messageId: string | null;
}

export interface StoredEmoji extends CustomEmojiRef {
  creatorId: string;
  createdAt: string;
  contentType: string;
  bytes: Uint8Array<ArrayBuffer>;
}

export interface Mark {
  messageId: string;
  at: string;
  userId: string;
}

interface ConversationBase {
  id: string;
  teamId: string;
  createdAt: string;
  seats: Map<string, Seat>;
  messages: StoredMessage[];
  lastSequence: number;
  pins: Mark[];
  notices: Mark[];
}

export interface ChannelState extends ConversationBase {
  kind: "channel";
  name: string;
  displayName: string;
  visibility: "public" | "private";
  purpose: string;
  header: string;
  postingPolicy: "everyone" | "restricted";
  archivedAt: string | null;
}

export interface DirectState extends ConversationBase {
  kind: "direct";
  title: string | null;
}

export type Conversation = ChannelState | DirectState;

type WithoutEnvelope<Event> = Event extends unknown ? Omit<Event, "requestId" | "occurredAt"> : never;
export type Happening = WithoutEnvelope<z.input<typeof RealtimeEvent>>;
type Listener = (event: RealtimeEvent, accountIds: ReadonlySet<string>) => void;

const longestTimer = 2 ** 31 - 1;

/** All that the local server knows, in memory, with the clock that its jobs run on. */
export class Company {
  readonly people = new Map<string, Person>();
  readonly teams = new Map<string, Team>();
  readonly users = new Map<string, TeamUser>();
  readonly conversations = new Map<string, Conversation>();
  readonly files = new Map<string, StoredFile>();
  readonly customEmojis = new Map<string, StoredEmoji>();
  /** By the token in the cookie. */
  readonly sessions = new Map<string, Session>();
  /** How active the people are who have a client open, by account id. */
  readonly online = new Map<string, "active" | "away">();

  readonly #listeners = new Set<Listener>();
  readonly #timers = new Set<NodeJS.Timeout>();

  now(): string {
    return new Date().toISOString();
  }

  /** Runs a job later; closing the company calls it off. */
  later(milliseconds: number, job: () => void): void {
    const timer = setTimeout(
      () => {
        this.#timers.delete(timer);
        job();
      },
      Math.min(Math.max(milliseconds, 0), longestTimer),
    );
    this.#timers.add(timer);
  }

  /** The custom emoji that a reaction such as `custom:<id>` names. */
  customEmojiOf(reaction: string): CustomEmojiRef | undefined {
    const emoji = this.customEmojis.get(reaction.replace(/^custom:/, ""));
    return emoji && { id: emoji.id, name: emoji.name };
  }

  event(happening: Happening): RealtimeEvent {
    const event = RealtimeEvent.safeParse({ ...happening, requestId: randomUUID(), occurredAt: this.now() });
    if (event.success) return event.data;
    throw new ContractFault(
      `"${happening.type}" does not match its record:\n${z.prettifyError(event.error)}`,
    );
  }

  /** Tells everybody who is concerned, on all their devices, in whichever team they are. */
  publish(happening: Happening, accountIds: Iterable<string>): void {
    const event = this.event(happening);
    const audience = new Set(accountIds);
    for (const listener of this.#listeners) listener(event, audience);
  }

  listen(listener: Listener): void {
    this.#listeners.add(listener);
  }

  onSessionEnded: (session: Session) => void = () => {};

  close(): void {
    for (const timer of this.#timers) clearTimeout(timer);
    this.#timers.clear();
    this.#listeners.clear();
  }

  person(accountId: string): Person {
    return found(this.people.get(accountId), `Account ${accountId}`);
  }

  user(userId: string): TeamUser {
    return found(this.users.get(userId), `User ${userId}`);
  }

  team(teamId: string): Team {
    return found(this.teams.get(teamId), `Team ${teamId}`);
  }

  userIn(teamId: string, accountId: string): TeamUser | undefined {
    return this.usersOf(teamId).find((user) => user.accountId === accountId);
  }

  usersOf(teamId: string): TeamUser[] {
    return [...this.users.values()].filter((user) => user.teamId === teamId);
  }

  teamsOf(accountId: string): Team[] {
    return [...this.teams.values()].filter((team) => this.userIn(team.id, accountId));
  }
}
