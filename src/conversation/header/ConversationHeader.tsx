/*
 * Lays out the bar above a conversation: favorite star, name and description, resource buttons,
 * connection state and info button. The parts read the workspace state for themselves and take no
 * props, so the header only decides which of them appear. Without a conversation id the star,
 * resource buttons and info button go, while the title, the description and the connection state
 * stay mounted.
 */
import "./ConversationHeader.css";
import { useCore, useSlice } from "../../core/context";
import { useSidePanel } from "../../core/navigation/useSidePanel";
import { isDirectMessage } from "../../core/navigation/view";
import { Place } from "../../core/Place";
import { findConversation } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { changeChannelSettings } from "../../panels/channels/own-settings";
import { toggleDirectMessageFavorite } from "../../panels/direct-messages/direct-messages";
import { toggleInfo } from "../../panels/info/feature";
import { IconButton } from "../../ui/IconButton";
import { ConversationDescription } from "./ConversationDescription";
import { ConversationTitle, conversationMenu } from "./ConversationTitle";
import { ResourceButtons } from "./ResourceButtons";

/** Which conversation is open, and what can be done with it. Phones name it in the bar at the top instead. */
export function ConversationHeader() {
  const hasConversation = useSlice(({ view }) => view.conversation?.id !== undefined);
  // Compares with the same constant that the title toggles, so the bar's class and the menu change
  // together.
  const isMenuOpen = useSlice(({ view }) => view.menu === conversationMenu);
  return (
    <header className={isMenuOpen ? "conversation-header channel-menu-open" : "conversation-header"}>
      {hasConversation && <FavoriteButton />}
      <div className="conversation-header-names">
        <ConversationTitle />
        <ConversationDescription />
      </div>
      {hasConversation && <ResourceButtons />}
      <Place name="conversationHeader" />
      <ConnectionState />
      {hasConversation && <InfoButton />}
    </header>
  );
}

function FavoriteButton() {
  const t = useTranslate();
  const core = useCore();
  // Selects the kind of conversation first, because direct messages and channels keep their
  // favorite mark through different calls.
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  // An id may be set while no conversation is found for it; the star then counts as not favorite.
  const isFavorite = useSlice(
    ({ team, view }) => findConversation(team.bootstrap, view.conversation?.id)?.favorite ?? false,
  );
  // The channel call is told the new value, the opposite of the one drawn, while the direct
  // message call gets only the core.
  const toggle = () =>
    isDirect ? toggleDirectMessageFavorite(core) : changeChannelSettings(core, { favorite: !isFavorite });
  return (
    <IconButton
      className={isFavorite ? "channel-favorite active" : "channel-favorite"}
      icon="star"
      filled={isFavorite}
      label={t("즐겨찾기")}
      title={t(isFavorite ? "즐겨찾기 해제" : "즐겨찾기")}
      aria-pressed={isFavorite}
      onClick={() => void toggle()}
    />
  );
}

/** Shows only when the connection is gone. */
function ConnectionState() {
  const t = useTranslate();
  const isConnected = useSlice(({ connection }) => connection.connected);
  // The text stays in the page while connected and is merely hidden from sight, so the status
  // region has words for assistive technology in both states.
  const text = t(isConnected ? "실시간 연결됨" : "재연결 중");
  return (
    <span className={isConnected ? "connection online" : "connection offline"} title={text} role="status">
      <span className={isConnected ? "visually-hidden" : undefined}>{text}</span>
    </span>
  );
}

function InfoButton() {
  const t = useTranslate();
  const core = useCore();
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  // The pressed look follows the side panel itself, so it is also right when a menu entry opened
  // the panel and not this button.
  const isOpen = useSidePanel() === "info";
  return (
    <IconButton
      className={`header-icon-button channel-info-button${isOpen ? " active" : ""}`}
      icon="info"
      label={t(isDirect ? "대화 정보" : "채널 정보")}
      aria-pressed={isOpen}
      onClick={() => toggleInfo(core)}
    />
  );
}
