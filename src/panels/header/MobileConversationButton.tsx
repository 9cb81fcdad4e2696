/*
 * Chooses a heading for the phone bar from three sources in turn: the open conversation, the name
 * of the screen shown instead, and the team name. The same conversation value decides the mark in
 * front, the arrow and whether the button can be pressed, so a menu is offered only when there is
 * a conversation for it. The menu itself opens as a shared dialog, and its open state is read back
 * from the view.
 */
import { DirectMessageAvatars } from "../../conversation/direct-message/DirectMessageAvatars";
import { MobileConversationMenu } from "../../conversation/header/feature";
import { useMobileConversation } from "../../conversation/header/useMobileConversation";
import { useCore, useSlice } from "../../core/context";
import { openDialog } from "../../core/navigation/dialogs";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import type { AppRoute } from "../../lib/routes";
import { Icon } from "../../ui/Icon";

/** What shows instead of a conversation. */
const screenNames: { readonly [Kind in AppRoute["kind"]]?: KnownText } = {
  mail: "메일함",
  drafts: "초안",
  notifications: "알림",
  "saved-messages": "나중에 보기",
};

/** Names the open conversation and opens its menu; without one it says what shows in its place. */
export function MobileConversationButton() {
  const t = useTranslate();
  const core = useCore();
  // When this is undefined on the mail route, the heading reads "메일함" with the team name beneath.
  // On a route without a screen name the team name is the heading and the smaller line is dropped,
  // so that it does not stand there twice. A conversation without a subtitle also shows the team
  // name below its title.
  const conversation = useMobileConversation();
  const teamName = useSlice(({ team }) => team.bootstrap.organization.name);
  // The table covers only some kinds of route, so this is undefined for the others.
  const screenName = useSlice(({ view }) => screenNames[view.route.kind]);
  const isMenuOpen = useSlice(({ view }) =>
    view.dialogs.some(({ Dialog }) => Dialog === MobileConversationMenu),
  );
  // False for a channel and also when there is no conversation, which is why the # mark checks for
  // a conversation once more.
  const isDirect = conversation?.kind === "direct";
  return (
    <h1 className="mobile-conversation">
      <button
        type="button"
        disabled={!conversation}
        aria-haspopup="dialog"
        aria-controls="mobile-conversation-menu"
        aria-expanded={isMenuOpen}
        onClick={() => openDialog(core, MobileConversationMenu, {})}
      >
        {isDirect ? (
          <DirectMessageAvatars participants={conversation.participants} limit={2} />
        ) : (
          conversation && (
            <span className="mobile-conversation-mark" aria-hidden="true">
              #
            </span>
          )
        )}
        <span className="mobile-conversation-names">
          <strong>{conversation?.title ?? (screenName ? t(screenName) : teamName)}</strong>
          {(conversation || screenName) && <small>{conversation?.subtitle ?? teamName}</small>}
        </span>
        {conversation && <Icon name="chevron-down" size={14} />}
        <span className="visually-hidden">{isDirect ? t("다이렉트 메시지 메뉴") : t("채널 메뉴")}</span>
      </button>
    </h1>
  );
}
