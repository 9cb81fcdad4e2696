/*
 * Lists the notices of the open channel straight from the shared notice state, so a reload, an
 * edit or a deletion shows while the dialog stands open. Choosing an entry closes the dialog and
 * then goes to the message. The state is only read here; loading and changing it happen elsewhere.
 */
import "./ChannelNoticesDialog.css";
import { useEffect } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { Icon } from "../../ui/Icon";
import { getMessagePreviewText } from "../markdown/plain-text";
import { DatedTime } from "../message/DatedTime";
import { openChannelNotice } from "./channel-notices";
import { noticeState } from "./notice-state";

/** The messages that a channel holds up as its notices; each leads to itself. It goes with the last of them. */
export function ChannelNoticesDialog() {
  const t = useTranslate();
  const core = useCore();
  // Selects the list alone; `shownIndex`, which moves on as the strip takes its turns, plays no
  // part here.
  const notices = useFeatureState(noticeState, ({ list }) => list);
  const close = useDialogClose();
  const isEmpty = notices.length === 0;
  // Closing changes state outside this component, so it waits for an effect instead of running
  // during the render. The list also empties when the conversation is left, since the state is
  // reset then, and the dialog closes in that case too.
  useEffect(() => {
    if (isEmpty) close();
  }, [isEmpty, close]);
  return (
    <Dialog
      eyebrow={t("채널 공지")}
      title={t("공지 목록")}
      description={t("공지를 선택하면 해당 원문으로 이동합니다.")}
      onClose={close}
    >
      <ul className="channel-notices">
        {notices.map((notice, index) => {
          // Index 0 gets the "latest" label, which relies on the state keeping the newest notice
          // first. The message id serves as the key, so a message may stand in the list only once.
          const { message, announcedAt, announcedBy } = notice;
          return (
            <li key={message.id}>
              <button
                type="button"
                onClick={() => {
                  // Closes first, so that the jump to the message does not happen beneath an open
                  // dialog.
                  close();
                  openChannelNotice(core, notice);
                }}
              >
                <Icon name="bell" />
                <span className="channel-notices-text">
                  <strong>{getMessagePreviewText(message, t)}</strong>
                  <span>
                    {index === 0 && `${t("최신 공지")} · `}
                    {announcedBy.displayName} · <DatedTime time={announcedAt} />
                  </span>
                </span>
                <Icon name="chevron-right" size={16} />
              </button>
            </li>
          );
        })}
      </ul>
    </Dialog>
  );
}
