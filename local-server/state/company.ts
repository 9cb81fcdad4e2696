import { randomUUID } from "node:crypto";
import * as z from "zod";
import type { Preferences, Profile } from "../../src/contracts/account";
import type { Attachment } from "../../src/contracts/attachments";
import type {
  AuthorKind,
  ChannelRole,
  ChannelVisibility,
  NotificationLevel,
  PostingPolicy,
} from "../../src/contracts/conversations";
import type { DirectoryPerson, DirectoryUnit } from "../../src/contracts/directory";
import type { AttachmentVersion, CollaboraEditScope, CollaboraSession } from "../../src/contracts/documents";
import type { UserGroup } from "../../src/contracts/mentions";
import type { Message, MessageReminder } from "../../src/contracts/messages";
import type { MessageNotification } from "../../src/contracts/notifications";
import type { TeamKind, UserStatus, WorkspaceRole } from "../../src/contracts/people";
import type { PollCreateRequest } from "../../src/contracts/polls";
import type { PresenceStatus } from "../../src/contracts/presence";
import type { CustomEmojiRef } from "../../src/contracts/reactions";
import { RealtimeEvent } from "../../src/contracts/realtime";
import type { SidebarCategory } from "../../src/contracts/sidebar";
import type { SlashCommandResponse } from "../../src/contracts/slash-commands";
import type { InvitationPolicy, TeamInvitation } from "../../src/contracts/teams";
import { ContractFault, found, Refusal } from "../errors";
import { newSite, type StoredImage } from "./site";

/** A person or a bot. In each of their teams they are one user more. */
export interface Person {
  accountId: string;
  kind: AuthorKind;
  username: string;
  displayName: string;
  email: string;
  password: string;
  status: UserStatus;
  profile: Profile;
  avatar: Record<"original" | "medium" | "small", StoredImage> | null;
  preferences: Preferences;
  lastActiveAt: string | null;
  /** What others see while nobody is signed in as this person. */
  restingPresence: PresenceStatus;
  /** The latest last. */
  savedMessageIds: Set<string>;
  /** The latest last. */
  notifications: (MessageNotification & { isMention: boolean })[];
  reminders: Map<string, MessageReminder>;
  teamOrder: string[];
}

export interface TeamUser {
  id: string;
  accountId: string;
  teamId: string;
  role: WorkspaceRole;
  joinedAt: string;
  /** The sidebar categories that this person made, in their order. */
  categories: Omit<SidebarCategory, "sortOrder">[];
  /** How the person has ordered their uncategorised channels and their direct conversations. */
  channelOrder: string[];
  directOrder: string[];
}

export function newTeamUser(
  user: Pick<TeamUser, "id" | "accountId" | "teamId" | "role" | "joinedAt">,
): TeamUser {
  return { ...user, categories: [], channelOrder: [], directOrder: [] };
}

export interface Team {
  id: string;
  name: string;
  slug: string;
  kind: TeamKind;
  logo: StoredImage | null;
  logoUpdatedAt: string | null;
  invitationPolicy: InvitationPolicy;
}

export interface Group extends UserGroup {
  accountIds: Set<string>;
}

/** A member's place in a conversation, with all that is theirs alone. */
export interface Seat {
  role: ChannelRole;
  joinedAt: string;
  favorite: boolean;
  muted: boolean;
  notificationLevel: NotificationLevel;
  readSequence: number;
  /** When the person read how far, the latest last. */
  reads: { sequence: number; at: string }[];
  /** The person has closed this direct conversation until somebody writes in it. */
  hidden: boolean;
  responses: SlashCommandResponse[];
}

export function newSeat(joinedAt: string): Seat {
  return {
    role: "member",
    joinedAt,
    favorite: false,
    muted: false,
    notificationLevel: "all",
    readSequence: 0,
    reads: [],
    hidden: false,
    responses: [],
  };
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

/** What is kept of a file once somebody has opened it in the document editor. */
export interface EditedDocument {
  editScope: CollaboraEditScope;
  /** The latest first. */
  versions: AttachmentVersion[];
}

/** Somebody's document in the editor. */
export interface OpenDocument {
  file: StoredFile;
  userId: string;
  permission: CollaboraSession["permission"];
}

export interface StoredEmoji extends CustomEmojiRef, StoredImage {
  creatorId: string;
  createdAt: string;
}

export type DirectoryPlace = Pick<
  DirectoryPerson,
  "unitId" | "secondaryUnitIds" | "position" | "role" | "source"
>;

export interface Mark {
  messageId: string;
  at: string;
  userId: string;
}

export interface StoredPoll extends Omit<PollCreateRequest, "options"> {
  id: string;
  messageId: string;
  creatorId: string;
  createdAt: string;
  closedAt: string | null;
  options: { id: string; label: string; voterIds: Set<string> }[];
}

interface ConversationBase {
  id: string;
  teamId: string;
  createdAt: string;
  /** By user id. */
  seats: Map<string, Seat>;
  messages: StoredMessage[];
  lastSequence: number;
  pins: Mark[];
  notices: Mark[];
  polls: StoredPoll[];
}

export interface ChannelState extends ConversationBase {
  kind: "channel";
  name: string;
  displayName: string;
  visibility: ChannelVisibility;
  purpose: string;
  header: string;
  postingPolicy: PostingPolicy;
  archivedAt: string | null;
}

export interface DirectState extends ConversationBase {
  kind: "direct";
  title: string | null;
}

export type Conversation = ChannelState | DirectState;

/** One sign-in of a person, bound to one of their teams at a time. */
export interface Session {
  id: string;
  token: string;
  accountId: string;
  teamId: string;
  userAgent: string;
  createdAt: string;
  lastSeenAt: string;
  expiresAt: string;
}

type WithoutEnvelope<Event> = Event extends unknown ? Omit<Event, "requestId" | "occurredAt"> : never;
export type Happening = WithoutEnvelope<z.input<typeof RealtimeEvent>>;
type Listener = (event: RealtimeEvent, accountIds: ReadonlySet<string>) => void;

const longestTimer = 2 ** 31 - 1;

/** All that the local server knows, in memory, with the clock that its jobs run on. */
export class Company {
  /** By account id. */
  readonly people = new Map<string, Person>();
  readonly teams = new Map<string, Team>();
  readonly users = new Map<string, TeamUser>();
  readonly groups = new Map<string, Group>();
  readonly conversations = new Map<string, Conversation>();
  readonly files = new Map<string, StoredFile>();
  /** By attachment id. */
  readonly documents = new Map<string, EditedDocument>();
  /** By the token that the document server shows. */
  readonly openDocuments = new Map<string, OpenDocument>();
  documentServerUrl = "";
  readonly customEmojis = new Map<string, StoredEmoji>();
  readonly invitations: TeamInvitation[] = [];
  /** Where the next page of each unfinished search begins; the client is to close those that it drops. */
  readonly searchCursors = new Map<string, number>();
  /** By the token in the cookie. */
  readonly sessions = new Map<string, Session>();
  /** How active the people are who have a client open, by account id. */
  readonly online = new Map<string, "active" | "away">();
  readonly site = newSite();
  /** The organisation's units, and where people stand in it by account id. */
  readonly directory = {
    revision: 1,
    units: [] as DirectoryUnit[],
    places: new Map<string, DirectoryPlace>(),
    /** What the company's LDAP data says; a place may follow it or not. */
    records: new Map<string, Pick<DirectoryPlace, "unitId" | "position">>(),
  };
  /** The team in which people begin, and who may post there. */
  readonly onboarding = {
    organizationId: "onboarding",
    channelId: "welcome",
    welcomeTitle: "Pellora에 오신 것을 환영합니다",
    welcomeDescription: "",
    publisherIds: new Set<string>(),
  };
  readonly startedAt = new Date().toISOString();
  onFault: (fault: unknown) => void = () => {};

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
        try {
          job();
        } catch (fault) {
          // What the job was about may be gone by now.
          if (!(fault instanceof Refusal)) this.onFault(fault);
        }
      },
      Math.min(Math.max(milliseconds, 0), longestTimer),
    );
    // A job alone is no reason to keep the process running.
    timer.unref();
    this.#timers.add(timer);
  }

  event(happening: Happening): RealtimeEvent {
    const event = RealtimeEvent.safeParse({
      ...happening,
      requestId: randomUUID(),
      occurredAt: this.now(),
    });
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

  close(): void {
    for (const timer of this.#timers) clearTimeout(timer);
    this.#timers.clear();
    this.#listeners.clear();
  }

  person(accountId: string): Person {
    return found(this.people.get(accountId), `Account ${accountId}`);
  }

  /** Finds somebody by display name, user name or account id. */
  personNamed(name: string): Person {
    const people = [...this.people.values()];
    const matches = ({ displayName, username, accountId }: Person) =>
      [displayName, username, accountId].includes(name);
    return found(people.find(matches), name);
  }

  team(teamId: string): Team {
    return found(this.teams.get(teamId), `Team ${teamId}`);
  }

  teamsOf(accountId: string): Team[] {
    return [...this.teams.values()].filter((team) => this.userIn(team.id, accountId));
  }

  user(userId: string): TeamUser {
    return found(this.users.get(userId), `User ${userId}`);
  }

  /** Finds a team's user by the name that `personNamed` takes. */
  userNamed(teamId: string, name: string): TeamUser {
    return found(this.userIn(teamId, this.personNamed(name).accountId), name);
  }

  userIn(teamId: string, accountId: string): TeamUser | undefined {
    return this.usersOf(teamId).find((user) => user.accountId === accountId);
  }

  /** The user as whom a session acts. */
  currentUser({ teamId, accountId }: Session): TeamUser {
    const user = this.userIn(teamId, accountId);
    if (!user) throw new Refusal(401, "UNAUTHENTICATED", "This session's team is gone");
    return user;
  }

  usersOf(teamId: string): TeamUser[] {
    return [...this.users.values()].filter((user) => user.teamId === teamId);
  }

  /** The custom emoji that a reaction such as `custom:<id>` names. */
  customEmojiOf(reaction: string): CustomEmojiRef | undefined {
    const emoji = this.customEmojis.get(reaction.replace(/^custom:/, ""));
    return emoji && { id: emoji.id, name: emoji.name };
  }
}
