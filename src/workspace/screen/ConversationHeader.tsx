/*
 * Renders the bar above a conversation: the button for the sidebar, the favorite star, the name
 * and the state of the connection. The parts read their own slices of the store, while the star
 * gets its state from the header.
 */
import "./ConversationHeader.css";
import { translate } from "../../language/translate";
import { IconButton } from "../../ui/IconButton";
import { useActions, useCore, useSlice, useWorkspaceLanguage } from "../core/context";
import { findConversation } from "../state/team";
import { getSelectedConversationId } from "../state/view";

/** Which conversation is open, and what can be done with it. */
export function ConversationHeader() {
  const language = useWorkspaceLanguage();
  // With no matching conversation this is undefined: the star is left out and the title falls back
  // to a translated text.
  const conversation = useSlice(({ team, view }) =>
    findConversation(team.bootstrap, getSelectedConversationId(view)),
  );
  return (
    <header className="conversation-header">
      <SidebarButton />
      {conversation && <FavoriteButton isFavorite={conversation.favorite} />}
      <h1 className="conversation-header-title">
        {conversation?.displayName ?? translate(language, "채널 없음")}
      </h1>
      <ConnectionState />
    </header>
  );
}

/** Phones show the list of conversations only on request. */
function SidebarButton() {
  const core = useCore();
  const language = useWorkspaceLanguage();
  // Drives both the expanded state told to assistive technology and the click, which stores the
  // opposite value.
  const isOpen = useSlice(({ overlays }) => overlays.mobileSidebar);
  return (
    <IconButton
      className="mobile-channel-menu-icon"
      icon="sidebar"
      label={translate(language, "채널 목록 열기")}
      aria-expanded={isOpen}
      onClick={() => core.patch("overlays", { mobileSidebar: !isOpen })}
    />
  );
}

function FavoriteButton({ isFavorite }: { isFavorite: boolean }) {
  const { toggleDirectMessageFavorite, changeChannelSettings } = useActions();
  const language = useWorkspaceLanguage();
  // A selected direct message decides which action the star calls, as favorites of channels are
  // changed through their settings.
  const isDirect = useSlice(({ view }) => view.selectedDirectMessageId !== undefined);
  // For a channel the new value is sent outright: a filled star sends favorite false. The action
  // for direct messages takes no value. The star itself keeps no state and follows its prop.
  const toggle = () =>
    isDirect ? toggleDirectMessageFavorite() : changeChannelSettings({ favorite: !isFavorite });
  return (
    <IconButton
      className={isFavorite ? "channel-favorite active" : "channel-favorite"}
      icon="star"
      filled={isFavorite}
      label={translate(language, "즐겨찾기")}
      title={translate(language, isFavorite ? "즐겨찾기 해제" : "즐겨찾기")}
      aria-pressed={isFavorite}
      onClick={() => void toggle()}
    />
  );
}

/** Speaks up only when the connection is gone; otherwise a quiet dot. */
function ConnectionState() {
  const language = useWorkspaceLanguage();
  const isConnected = useSlice(({ connection }) => connection.connected);
  // The text is rendered in both states. While connected it is hidden from sight but still there
  // for screen readers, and the status role lets them announce a change.
  const text = translate(language, isConnected ? "실시간 연결됨" : "재연결 중");
  return (
    <span className={isConnected ? "connection online" : "connection offline"} title={text} role="status">
      <span className={isConnected ? "visually-hidden" : undefined}>{text}</span>
    </span>
  );
}
