import type { ComponentType, ReactNode } from "react";
import type { Attachment } from "../contracts/attachments";
import type { Message } from "../contracts/messages";
import type { RealtimeEventOf, RealtimeEventType } from "../contracts/realtime";
import type { SlashCommandResponse } from "../contracts/slash-commands";
import type { KnownText } from "../language/texts";
import type { AppRoute, SettingsSection } from "../lib/routes";
import type { IconName } from "../ui/Icon";
import type { Core } from "./core";
import type { CoveringKind, OpenConversation, SidePanel } from "./navigation/view";
import type { Outbox } from "./sending/outbox";
import type { MessagePlace } from "./sending/send-message";
import type { Conversation } from "./team/team";

/** What happens in an open team that several features care about; each hears of it after the core has acted. */
export interface TeamHappenings {
  /** Another conversation takes the place of the open one: forget what hung off its messages. */
  conversationLeft: [];
  /** A conversation was opened, or may have changed while nobody told of it: load what hangs off its messages. */
  conversationOpened: [conversation: OpenConversation];
  /**
   * The open conversation is about to go from the person's lists, at their own wish or without their doing: what is being
   * written there must not go with it.
   */
  conversationGone: [conversation: Conversation, isAsked: boolean];
  /** Something may have changed while nobody told the page of it, as at every new connection: fetch it again. */
  changesMissed: [];
  /** The person is about to end their session: what has yet to reach the server may hold that up for a moment. */
  signingOut: [holdUp: (work: Promise<unknown>) => void];
  /** The person has ended their session in this browser. */
  signedOut: [];
  /** Somebody else may sit in front of the page now: nothing speaks or shows for the person outside of it any more. */
  sessionLost: [];
  /** A slash command of the person's was answered while its conversation is still open. */
  commandAnswered: [
    response: SlashCommandResponse,
    command: { conversationId: string; invocationId: string; argument: string },
  ];
  /** Somebody else has written what the person has not read yet, in whichever of their teams. */
  unreadMessageArrived: [message: Message];
  /** The person has read a conversation up to a message, here or on another device. */
  conversationRead: [conversationId: string, sequence: number];
  /** The person follows an alert, such as a notification of the system, to this address. */
  alertFollowed: [target: string];
  /** A message has changed: lists of a feature's own may hold it, too. */
  messageChanged: [messageId: string, change: (message: Message) => Message];
  /** A message is gone for good. The thread that it began closes right after. */
  messageDeleted: [messageId: string];
  /** The person has submitted a message here; it is on its way. */
  messageSubmitted: [place: MessagePlace];
  /** The person has sent a message from another tab or device. */
  sentElsewhere: [message: Message];
}

type Listeners<Happenings extends Record<keyof Happenings, unknown[]>> = {
  readonly [Name in keyof Happenings]?: (core: Core, ...details: Happenings[Name]) => unknown;
};

type EventListeners = {
  readonly [Type in RealtimeEventType]?: (core: Core, event: RealtimeEventOf<Type>) => unknown;
};

/** Where a feature adds something to what is there already; its component draws nothing when it has nothing. */
export interface Places {
  /** The window's own title bar, where the desktop shell leaves it to the page. */
  titleBar: ComponentType;
  /** A line above everything else, while there is something to say to the person outside of all conversations. */
  banner: ComponentType;
  /** Buttons in the bar at the top of wide screens. */
  header: ComponentType;
  /** Entries in the menu of phones, for what has a button at the top of wide screens. */
  mobileMenu: ComponentType;
  /** Buttons at the right edge of wide screens, for what helps with the work beside all conversations. */
  utilityRail: ComponentType;
  /** Above the lists of conversations, below their filter. */
  sidebarTop: ComponentType;
  /** Below the lists of conversations. */
  sidebarBottom: ComponentType;
  /** The end of the menu of what there is besides the conversations. */
  productMenu: ComponentType;
  /** Entries among the ways to help. */
  helpMenu: ComponentType;
  /** Buttons beside the open conversation's name, on phones in the bar at the top. */
  conversationHeader: ComponentType;
  /** Between the open conversation's header and its messages. */
  conversationTop: ComponentType;
  /** Over the end of the open conversation: what shows for a moment. */
  toasts: ComponentType;
  /** Below the messages of the open conversation. */
  conversationEnd: ComponentType;
  /** Above the composer that is in sight: what there is to say of messages that are still to go out. */
  composerTop: ComponentType;
  /** Help with the text of a composer, under its field; `useComposer` tells which. */
  composerHelp: ComponentType;
  /** Buttons in the foot of a composer. */
  composerTools: ComponentType;
  /** Over everything, whatever is open. */
  overlay: ComponentType;
}

export type ExportMode = "download" | "share";

/** Gives a file to the device, which may ask the person where to put it. */
export type ExportFile = (attachment: Attachment, mode: ExportMode) => Promise<{ cancelled: boolean }>;

/** One more way to answer a message, in the menu of those who may. */
interface ReplyAction {
  readonly label: KnownText;
  readonly icon: IconName;
  readonly isOffered: (core: Core) => boolean;
  readonly run: (core: Core, message: Message) => void;
}

/** Where the screen of an address shows: in the conversation's place, all over the page, or as a dialog. */
export interface RouteScreen<Place = "conversation" | "page" | "dialog"> {
  readonly place: Place;
  readonly Screen: ComponentType;
}

type PlaceOf<Kind> = Kind extends CoveringKind ? "conversation" | "page" : "dialog";

/** A tab of the search beside its own; what it finds stands among the results of all tabs, too. */
interface SearchTab {
  readonly id: string;
  readonly label: KnownText;
  readonly Results: ComponentType<{ query: string; author: string; after: Date | undefined }>;
}

/** A page of the personal settings; they stand in the order of their addresses. */
export interface SettingsEntry {
  readonly id: SettingsSection;
  readonly label: KnownText;
  readonly icon: IconName;
  readonly Screen: ComponentType;
  /** Stands in for a screen whose code is on its way. */
  readonly loading?: KnownText;
  /** Without anything that would wait for the settings' own button to save it. */
  readonly savesItself?: boolean;
}

/** Begins something that goes on while the team is open; returns its end. */
export type Start = (core: Core) => () => void;

/** What a feature does and shows as long as a team is open. */
export interface FeaturePart {
  readonly start?: Start | readonly Start[];
  /** What it takes from the live connection, after the core has taken its part. */
  readonly events?: EventListeners;
  readonly on?: Listeners<TeamHappenings>;
  readonly places?: Partial<Places>;
  readonly replyAction?: ReplyAction;
  /** What there is to say of a file, below it wherever it shows. */
  readonly fileNote?: ComponentType<{ attachment: Attachment }>;
  /** Keys that work anywhere, such as "primary+alt+a"; `false` leaves the key press to the browser. */
  readonly shortcuts?: Readonly<Record<string, (core: Core) => unknown>>;
}

/** All that the rest of the client knows of a feature. `workspace/features.ts` lists them. */
export interface Feature extends FeaturePart {
  /**
   * What the first conversation can be read without: it is fetched right afterwards, and then hears of all that has
   * happened.
   */
  readonly later?: () => Promise<{ readonly later: FeaturePart }>;
  /** Whether the first conversation has to wait for that part after all, as when a call has come along. */
  readonly isUrgent?: () => boolean;
  /** Draws the messages that are the feature's own in another form, and the children for all others. */
  readonly messageCard?: ComponentType<{ message: Message; children: ReactNode }>;
  /** The screens that open by address, by the kind of its route. */
  readonly screens?: { readonly [Kind in AppRoute["kind"]]?: RouteScreen<PlaceOf<Kind>> };
  /** The panels that stand beside the conversation, one at a time; those with an address bear its route's kind. */
  readonly panels?: Readonly<Record<string, ComponentType>>;
  /** Where messages go instead of the server. */
  readonly outbox?: Outbox;
  /** Saves and shares files where a page cannot. */
  readonly exportFile?: ExportFile;
  /** The panel that the person left open in this browser. */
  readonly restorePanel?: (core: Pick<Core, "userId" | "organizationId">) => SidePanel | undefined;
  readonly searchTabs?: readonly SearchTab[];
  readonly settingsSections?: readonly SettingsEntry[];
  /** Dialogs whose code is fetched as soon as the first conversation can be read. */
  readonly prepare?: readonly { prepare(): Promise<unknown> }[];
}
