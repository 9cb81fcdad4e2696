import { createStore, type StoreApi } from "zustand/vanilla";
import { defaultPreferences, type Me, type Preferences } from "../contracts/account";
import type { AnnouncementBoard } from "../contracts/announcements";
import type { Bootstrap } from "../contracts/bootstrap";
import type { Message } from "../contracts/messages";
import type { Branding } from "../contracts/site";
import { initialLanguage } from "../language/initial-language";
import type { KnownText } from "../language/texts";
import { createTranslate, type Language, type Translate } from "../language/translate";
import { keysOf } from "../lib/keys-of";
import { isSameUser, type Person } from "../lib/people";
import { parseRoute } from "../lib/routes";
import { hasRoomForPanel } from "../lib/screen";
import { askShell } from "../lib/shell";
import type { Feature, TeamHappenings } from "./feature";
import { FeatureParts } from "./feature-parts";
import { type ErrorSource, type Feedback, type Notice, noFeedback } from "./feedback";
import { Guards } from "./guard";
import type { RealtimeConnection } from "./live/connection";
import { idleServices, type Services } from "./live/services";
import { ReadPositions } from "./messages/read-positions";
import { RecentChanges } from "./messages/recent-changes";
import { SeenIds } from "./messages/seen-ids";
import { emptyTimeline, noThread, type ThreadState, type TimelineState } from "./messages/timeline";
import { TimelineScroll } from "./messages/timeline-scroll";
import { readLastChannel, readOpenConversation } from "./navigation/last-channel";
import {
  createViewState,
  getOpenConversation,
  type OpenConversation,
  sidebarDrawer,
  type ViewState,
} from "./navigation/view";
import type { PeopleState } from "./people/people";
import type { WorkspaceProps } from "./props";
import type { Outbox } from "./sending/outbox";
import type { SendingState } from "./sending/pending-messages";
import { SendingSession } from "./sending/sending-session";
import { SharedRun } from "./shared-run";
import { createTeamState, findKnownConversation, type TeamState } from "./team/team";

export interface WorkspaceState {
  /** What the whole site shares; the web root keeps it. */
  site: { branding: Branding; announcementBoard: AnnouncementBoard };
  team: TeamState;
  /** None until it has loaded: the workspace speaks the browser's last language until then, in Seoul's time. */
  account: { me: Me | undefined };
  view: ViewState;
  timeline: TimelineState;
  thread: ThreadState;
  sending: SendingState;
  people: PeopleState;
  feedback: Feedback;
  connection: { connected: boolean; refusedForCapacity: boolean };
}

type Slice = keyof WorkspaceState;

const successMs = 3500;

/** The heart of one team's workspace: its state, and all that operations need to change it. */
export class Core {
  readonly store: StoreApi<WorkspaceState>;
  readonly guards = new Guards();
  readonly seenIds = new SeenIds();
  /** The sequences of the messages that were counted as unread here, by id. */
  readonly countedUnread = new Map<string, number>();
  readonly readPositions = new ReadPositions();
  readonly messageChanges = new RecentChanges();
  readonly scroll = new TimelineScroll();
  readonly sendingSession = new SendingSession();
  readonly outbox: Outbox | undefined;
  readonly bootstrapRefresh = new SharedRun<void>();
  readonly parts: FeatureParts;
  readonly userId: string;
  /** The same person has this key in every team. */
  readonly accountKey: string;
  readonly organizationId: string;
  services: Services = idleServices;
  /** Set while the workspace is mounted. */
  connection: RealtimeConnection | undefined;
  /** Told of a new view before the screen is, so that what it shows is on its way while the screen is drawn. */
  followView: (view: ViewState, previous: ViewState) => void = () => {};
  /** Whether the last reply of the open thread is in sight, as its panel tells while it stands. */
  isThreadEndInSight: () => boolean = () => false;
  /** The first messages, where they were asked for before there was a screen to show them. */
  askedAhead: { conversation: OpenConversation; page: Promise<Message[]> } | undefined;
  /** Until the first catch-up only messages are loaded: it brings all that hangs off them. */
  hasCaughtUp = false;

  /** The latest fetch of the start-up record. */
  newestReload: Promise<void> | undefined;

  /** The start-up records from before each change that shows already and is still being saved. */
  readonly beforeSaving = new Set<Bootstrap>();

  private readonly firstLanguage = initialLanguage();
  private readonly underWay = new Set<string>();

  constructor(
    public props: WorkspaceProps,
    readonly features: readonly Feature[] = [],
  ) {
    this.parts = new FeatureParts(features);
    this.outbox = features.find(({ outbox }) => outbox !== undefined)?.outbox;
    const { user, organization } = props.bootstrap;
    this.userId = user.id;
    this.accountKey = user.accountId ?? user.id;
    this.organizationId = organization.id;

    // A small screen begins with the conversation, not with what had covered it.
    const panels = hasRoomForPanel() ? features.map(({ restorePanel }) => restorePanel?.(this)) : [];
    const view = createViewState(props.bootstrap, location, {
      lastChannelId: readLastChannel(user.id),
      conversation: readOpenConversation(user.id),
      panel: panels.find((panel) => panel !== undefined),
    });
    if (askShell("beginsWithList") && parseRoute(location.pathname).kind === "home")
      view.menu = sidebarDrawer;
    this.store = createStore<WorkspaceState>(() => ({
      site: { branding: props.branding, announcementBoard: props.announcementBoard },
      team: createTeamState(props.bootstrap, props.initialTeams),
      account: { me: undefined },
      view,
      timeline: { ...emptyTimeline, loadingFirstPage: getOpenConversation(view) !== undefined },
      thread: noThread,
      sending: { pending: [] },
      people: { followed: new Map(), presence: {}, typing: [] },
      feedback: noFeedback,
      connection: { connected: false, refusedForCapacity: false },
    }));
    this.store.subscribe((state, before) => {
      if (state.view !== before.view) this.followView(state.view, before.view);
    });
  }

  get state(): WorkspaceState {
    return this.store.getState();
  }

  /** Changes one slice; a change that changes nothing wakes nobody. */
  patch<Name extends Slice>(
    name: Name,
    change: Partial<WorkspaceState[Name]> | ((slice: WorkspaceState[Name]) => Partial<WorkspaceState[Name]>),
  ): void {
    const slice = this.state[name];
    const next = { ...slice, ...(typeof change === "function" ? change(slice) : change) };
    if (keysOf(next).every((field) => Object.is(next[field], slice[field]))) return;
    this.store.setState((state) => ({ ...state, [name]: next }));
  }

  /** Runs a task unless another of the same name is still running. */
  async once(name: string, task: () => Promise<void>): Promise<void> {
    if (this.underWay.has(name)) return;
    this.underWay.add(name);
    try {
      await task();
    } finally {
      this.underWay.delete(name);
    }
  }

  isMe(person: Person): boolean {
    return isSameUser(person, { id: this.userId, accountId: this.accountKey });
  }

  /** What the person has chosen, and the defaults until that is known. */
  get preferences(): Preferences {
    return this.state.account.me?.preferences ?? defaultPreferences;
  }

  get language(): Language {
    return this.state.account.me?.preferences.language ?? this.firstLanguage;
  }

  /** Tells every feature that listens; the core has acted already. */
  tell<Name extends keyof TeamHappenings>(name: Name, ...details: TeamHappenings[Name]): void {
    this.parts.tell(({ on }) => on?.[name]?.(this, ...details));
  }

  get t(): Translate {
    return createTranslate(this.language, this.state.site.branding.serviceName);
  }

  /** Shows a failure above the composer until the next success. */
  fail(korean: KnownText, source?: ErrorSource): void {
    this.failIn(undefined, korean, source);
  }

  /** Does the same for something done in a conversation, and names that where another one is open by now. */
  failIn(conversationId: string | undefined, korean: KnownText, source?: ErrorSource): void {
    const { team, view } = this.state;
    const isOpen = getOpenConversation(view)?.id === conversationId;
    const place = isOpen ? undefined : findKnownConversation(team, conversationId);
    const text = this.t(korean);
    this.patch("feedback", {
      error: place ? `${place.displayName} · ${text}` : text,
      errorSource: source ?? conversationId,
    });
  }

  /** Takes the failure away; given a source, only one that came from there. */
  clearError(source?: ErrorSource): void {
    if (source !== undefined && this.state.feedback.errorSource !== source) return;
    this.patch("feedback", { error: undefined, errorSource: undefined });
  }

  /** Runs an action of the person's and says whether it succeeded; its failure shows until the next success. */
  attempt(failure: KnownText, action: () => Promise<void>): Promise<boolean> {
    return this.attemptIn(undefined, failure, action);
  }

  /** Does the same in a conversation, which the person may have left when it fails. */
  async attemptIn(
    conversationId: string | undefined,
    failure: KnownText,
    action: () => Promise<void>,
  ): Promise<boolean> {
    const { error } = this.state.feedback;
    try {
      await action();
    } catch {
      this.failIn(conversationId, failure);
      return false;
    }
    // What was pressed before this one may have failed since, unseen.
    if (this.state.feedback.error === error) this.clearError();
    return true;
  }

  /** Has screen readers say what the screen shows without words of its own, as soon as they pause. */
  speak(text: string): void {
    this.patch("feedback", { spoken: { text } });
  }

  /** Tells the person something over whatever is open, as what failed after they had gone on. */
  notify(notice: Notice): void {
    this.patch("feedback", ({ notices }) => ({
      notices: [
        ...notices.filter(({ text, about }) => text !== notice.text || about !== notice.about),
        notice,
      ],
    }));
  }

  dismissNotice(notice: Notice): void {
    this.patch("feedback", ({ notices }) => ({ notices: notices.filter((one) => one !== notice) }));
  }

  /** Says for a moment what an action has achieved. */
  showSuccess(text: string): void {
    this.patch("feedback", { success: text });
    const guard = this.guards.latest("success");
    setTimeout(() => guard.apply(() => this.patch("feedback", { success: undefined })), successMs);
  }
}
