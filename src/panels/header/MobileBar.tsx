import "./MobileBar.css";
import { useRef, useState } from "react";
import { DirectMessageAvatars } from "../../conversation/direct-message/DirectMessageAvatars";
import { useCore } from "../../core/context";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { SearchBox } from "../search/SearchBox";
import { closeSearch } from "../search/search";
import { HeaderButton } from "./HeaderButton";
import { MobileMenu } from "./MobileMenu";
import type { GlobalHeaderProps } from "./props";

/** On phones: the open conversation, and the ways to everything else. */
export function MobileBar(props: GlobalHeaderProps) {
  const t = useTranslate();
  const { mobileConversation: conversation, mobileConversationMenuOpen } = props;
  const core = useCore();
  const [isSearching, setIsSearching] = useState(false);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const moreButton = useRef<HTMLButtonElement>(null);
  const leaveSearch = () => {
    closeSearch(core);
    setIsSearching(false);
  };

  if (isSearching) {
    return (
      <div className="mobile-search">
        <SearchBox id="mobile-global-search-input" autoFocus onLeave={leaveSearch} />
        <HeaderButton icon="close" label={t("검색 닫기")} onClick={leaveSearch} />
      </div>
    );
  }

  const isDirect = conversation?.kind === "direct";
  return (
    <>
      <HeaderButton
        icon="sidebar"
        label={t("채널 목록 열기")}
        aria-expanded={props.mobileSidebarOpen}
        onClick={props.onToggleMobileSidebar}
      />
      <h1 className="mobile-conversation">
        <button
          type="button"
          disabled={!conversation}
          aria-haspopup="dialog"
          aria-controls="mobile-conversation-menu"
          aria-expanded={mobileConversationMenuOpen}
          onClick={props.onToggleMobileConversationMenu}
        >
          {isDirect ? (
            <DirectMessageAvatars participants={conversation.participants} limit={2} />
          ) : (
            <span className="mobile-conversation-mark" aria-hidden="true">
              #
            </span>
          )}
          <span className="mobile-conversation-names">
            <strong>{conversation?.title ?? props.organizationName}</strong>
            <small>{conversation?.subtitle ?? props.organizationName}</small>
          </span>
          {conversation && <Icon name="chevron-down" size={14} />}
          <span className="visually-hidden">{isDirect ? t("다이렉트 메시지 메뉴") : t("채널 메뉴")}</span>
        </button>
      </h1>
      <Place name="conversationHeader" />
      <HeaderButton icon="search" label={t("검색")} onClick={() => setIsSearching(true)} />
      <HeaderButton
        icon="info"
        label={isDirect ? t("대화 정보") : t("채널 정보")}
        disabled={!conversation}
        aria-pressed={props.mobileInfoOpen}
        onClick={props.onToggleMobileInfo}
      />
      <HeaderButton
        ref={moreButton}
        icon="more-horizontal"
        label={t("더보기")}
        aria-haspopup="dialog"
        aria-controls="mobile-global-menu"
        aria-expanded={isMenuOpen}
        onClick={() => {
          if (mobileConversationMenuOpen) props.onToggleMobileConversationMenu();
          setIsMenuOpen(true);
        }}
      />
      {isMenuOpen && (
        <MobileMenu
          {...props}
          onClose={() => setIsMenuOpen(false)}
          onSearchMobileConversation={() => {
            props.onSearchMobileConversation();
            setIsSearching(true);
          }}
          // The entry that was chosen has gone with the menu: the profile opens by the button that stays.
          onOpenProfile={() => {
            if (moreButton.current) props.onOpenProfile(moreButton.current);
          }}
        />
      )}
    </>
  );
}
