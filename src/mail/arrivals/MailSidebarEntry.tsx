/*
 * Draws the sidebar row that leads to the mail screen and carries the unread count. The count is
 * read from the shared mail state, so the row makes no request of its own and follows whatever the
 * polling stores there. A click navigates to the mail path built without a particular mail.
 */
import "./MailSidebarEntry.css";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { navigate } from "../../core/navigation/navigate";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { buildMailPath } from "../../lib/routes";
import { CountBadge } from "../../ui/CountBadge";
import { Icon } from "../../ui/Icon";
import { SidebarRow } from "../../ui/SidebarRow";
import { mailState } from "../mail-state";

/** The way to the person's mail, with the number of unread ones. */
export function MailSidebarEntry() {
  const t = useTranslate();
  const core = useCore();
  // Only the kind of the route counts, so the row stays current whichever mail is open.
  const isOpen = useSlice(({ view }) => view.route.kind === "mail");
  const unread = useFeatureState(mailState, (state) => state.unread);
  return (
    <div className="mail-sidebar-entry">
      <SidebarRow
        className={unread > 0 ? "unread" : undefined}
        mark={<Icon name="mail" size={18} />}
        name={t("메일함")}
        isCurrent={isOpen}
        onClick={() => navigate(core, buildMailPath())}
      >
        <CountBadge
          count={unread}
          limit={999}
          label={t(`읽지 않은 메일 ${unread}통`, countOf(unread, "unread mail"))}
        />
      </SidebarRow>
    </div>
  );
}
