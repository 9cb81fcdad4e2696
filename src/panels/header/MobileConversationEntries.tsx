import { useTranslate } from "../../language/useTranslate";
import { MenuHeading } from "../../ui/MenuHeading";
import { MenuItem } from "../../ui/MenuItem";
import type { GlobalHeaderProps, MobileConversation } from "./props";

/** What phones offer about the open conversation. */
export function MobileConversationEntries({
  conversation: { kind, title, favorite, muted, canManage },
  ...props
}: Omit<GlobalHeaderProps, "onOpenProfile"> & { conversation: MobileConversation }) {
  const t = useTranslate();
  const show = props.onOpenMobileConversationView;
  const isChannel = kind === "channel";
  return (
    <>
      <MenuHeading>{`${t("현재 대화")} · ${title}`}</MenuHeading>
      <MenuItem icon="search" label={t("현재 대화 검색")} onChoose={props.onSearchMobileConversation} />
      <MenuItem
        icon="info"
        label={isChannel ? t("채널 정보 보기") : t("대화 정보 보기")}
        onChoose={() => show("info")}
      />
      <MenuItem icon="user" label={t("구성원 보기")} onChoose={() => show("members")} />
      <MenuItem icon="pin" label={t("고정된 메시지")} onChoose={() => show("pins")} />
      <MenuItem icon="image" label={t("미디어")} onChoose={() => show("media")} />
      <MenuItem icon="file-text" label={t("파일")} onChoose={() => show("files")} />
      <MenuItem icon="link" label={t("링크")} onChoose={() => show("links")} />
      <MenuItem
        icon="star"
        filled={favorite}
        label={favorite ? t("즐겨찾기 해제") : t("즐겨찾기")}
        onChoose={props.onToggleMobileFavorite}
      />
      {isChannel && (
        <>
          <MenuItem icon="bell" label={t("알림 설정")} onChoose={() => show("notifications")} />
          <MenuItem
            icon="bell-off"
            label={muted ? t("채널 음소거 해제") : t("채널 음소거")}
            onChoose={props.onToggleMobileMute}
          />
        </>
      )}
      {isChannel && canManage && (
        <MenuItem
          icon="person-plus"
          label={t("멤버 관리")}
          detail={t("멤버 추가")}
          onChoose={props.onManageMobileChannel}
        />
      )}
    </>
  );
}
