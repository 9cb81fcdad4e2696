import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { Preferences, Profile } from "../../src/contracts/account";
import type { TeamKind, UserStatus, WorkspaceRole } from "../../src/contracts/people";
import type { PresenceStatus } from "../../src/contracts/presence";
import { RealtimeEvent } from "../../src/contracts/realtime";
import type { InvitationPolicy } from "../../src/contracts/teams";
import { ContractFault, found, Refusal } from "./errors";
import type { FileContent } from "./files";

/** A person or a bot. In each of their teams they are one user more. */
export interface Person {
  accountId: string;
  kind: "human" | "bot";
  username: string;
  displayName: string;
  email: string;
  password: string;
  status: UserStatus;
  profile: Profile;
  avatar: Record<"original" | "medium" | "small", FileContent> | null;
  preferences: Preferences;
  lastActiveAt: string | null;
  /** What others see while nobody is signed in as this person. */
  restingPresence: PresenceStatus;
}

export interface TeamUser {
  id: string;
  accountId: string;
  teamId: string;
  role: WorkspaceRole;
  joinedAt: string;
}

export interface Team {
  id: string;
  name: string;
  slug: string;
  kind: TeamKind;
  logo: FileContent | null;
  logoUpdatedAt: string | null;
  createdAt: string;
  invitationPolicy: InvitationPolicy;
}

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

type Without<Event, Fields extends PropertyKey> = Event extends unknown ? Omit<Event, Fields> : never;
export type Happening = Without<z.input<typeof RealtimeEvent>, "requestId" | "occurredAt">;
/** What happens at a place: an event without the fields that say where. */
export type HappeningAt<Place> = { type: string } & Without<Happening, keyof Place>;
type Listener = (event: RealtimeEvent, accountIds: ReadonlySet<string>) => void;

const longestTimer = 2 ** 31 - 1;

/** The people of a company and their teams, in memory, with the clock that jobs run on and the news that goes round. */
export class Company {
  /** By account id. */
  readonly people = new Map<string, Person>();
  readonly teams = new Map<string, Team>();
  readonly users = new Map<string, TeamUser>();
  /** By the token in the cookie. */
  readonly sessions = new Map<string, Session>();
  readonly startedAt = new Date().toISOString();

  readonly #listeners = new Set<Listener>();
  readonly #timers = new Set<NodeJS.Timeout>();
  readonly #endings = new Set<() => void>();

  constructor(
    /** Whether colleagues who are at work do things by themselves. */
    readonly isLively: boolean,
    readonly onFault: (fault: unknown) => void,
  ) {}

  now(): string {
    return new Date().toISOString();
  }

  /** Carries out a job that takes its time; closing the company calls it off at its next pause. */
  inBackground(job: () => Promise<void>): void {
    job().catch((fault) => {
      // What the job was about may be gone by now.
      if (!(fault instanceof Refusal)) this.onFault(fault);
    });
  }

  pause(milliseconds: number): Promise<void> {
    return new Promise((resolve) => {
      const timer = setTimeout(() => {
        this.#timers.delete(timer);
        resolve();
      }, milliseconds);
      // A job alone is no reason to keep the process running.
      timer.unref();
      this.#timers.add(timer);
    });
  }

  async pauseUntil(moment: string): Promise<void> {
    const end = Date.parse(moment);
    while (Date.now() < end) await this.pause(Math.min(end - Date.now(), longestTimer));
  }

  event(happening: { type: string }): RealtimeEvent {
    const event = z.safeParse(RealtimeEvent, {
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
    this.publishAt({}, happening, accountIds);
  }

  /** The same for what happens at a place, whose fields every such event carries. */
  publishAt<Place extends object>(
    place: Place,
    happening: HappeningAt<Place>,
    accountIds: Iterable<string>,
  ): void {
    const event = this.event({ ...place, ...happening });
    const audience = new Set(accountIds);
    for (const listener of this.#listeners) listener(event, audience);
  }

  /** Tells one person what concerns them as a user of a team, on all their devices. */
  tell(
    { teamId: organizationId, id: userId, accountId }: TeamUser,
    happening: HappeningAt<{ organizationId: string; userId: string; accountId: string }>,
  ): void {
    this.publishAt({ organizationId, userId, accountId }, happening, [accountId]);
  }

  listen(listener: Listener): void {
    this.#listeners.add(listener);
  }

  onClose(end: () => void): void {
    this.#endings.add(end);
  }

  close(): void {
    for (const timer of this.#timers) clearTimeout(timer);
    this.#listeners.clear();
    for (const end of this.#endings) end();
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
}
