import { assistant } from "../ai/feature";
import { calls } from "../calls/feature";
import { meetings } from "../calls/meetings/feature";
import { systemConsole } from "../console/feature";
import { channelNotices } from "../conversation/channel-notices/feature";
import { composer } from "../conversation/composer/feature";
import { customEmoji } from "../conversation/custom-emoji/feature";
import { drafts } from "../conversation/drafts/feature";
import { conversationHeader } from "../conversation/header/feature";
import { messageActions } from "../conversation/message-actions/feature";
import { pins } from "../conversation/pins/feature";
import { polls } from "../conversation/polls/feature";
import { readReceipts } from "../conversation/receipts/feature";
import { slashCommands } from "../conversation/slash-commands/feature";
import { thread } from "../conversation/thread/feature";
import type { Feature } from "../core/feature";
import { live } from "../core/live/feature";
import { miniGames } from "../games/feature";
import { tankBattle } from "../games/tank/feature";
import { help } from "../help/feature";
import { mail } from "../mail/feature";
import { announcements } from "../panels/announcements/feature";
import { categories } from "../panels/categories/feature";
import { channels } from "../panels/channels/feature";
import { connection } from "../panels/connection/feature";
import { customStatus } from "../panels/custom-status/feature";
import { directMessages } from "../panels/direct-messages/feature";
import { directory } from "../panels/directory/feature";
import { documents } from "../panels/documents/feature";
import { header } from "../panels/header/feature";
import { info } from "../panels/info/feature";
import { messageWindow } from "../panels/message-window/feature";
import { notifications } from "../panels/notifications/feature";
import { savedMessages } from "../panels/saved-messages/feature";
import { search } from "../panels/search/feature";
import { settings } from "../panels/settings/feature";
import { sidebar } from "../panels/sidebar/feature";
import { switcher } from "../panels/switcher/feature";
import { teams } from "../panels/teams/feature";
import { androidApp } from "../shells/android/feature";
import { desktopApp } from "../shells/desktop/feature";
import { care } from "./care/feature";

/**
 * Every feature of the client, in the order in which they show where several do. To add one: its folder, and a line
 * here.
 */
export const features: readonly Feature[] = [
  care,
  live,
  androidApp,
  announcements,
  header,
  assistant,
  conversationHeader,
  messageActions,
  readReceipts,
  pins,
  channelNotices,
  slashCommands,
  thread,
  customEmoji,
  polls,
  miniGames,
  tankBattle,
  composer,
  drafts,
  sidebar,
  categories,
  channels,
  directMessages,
  switcher,
  teams,
  search,
  info,
  savedMessages,
  notifications,
  settings,
  customStatus,
  messageWindow,
  documents,
  directory,
  connection,
  systemConsole,
  calls,
  mail,
  meetings,
  desktopApp,
  help,
];
