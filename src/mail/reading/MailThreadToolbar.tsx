/*
 * Draws the bar above an open conversation: back to the list, its subject, steps to its
 * neighbours, and actions on the whole conversation. It keeps no state of its own; everything is
 * read from the mailbox, and each click goes to a function or patch that works on that shared
 * state. The classifying flag set here is what makes MailThreadView show its panel.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { IconButton } from "../../ui/IconButton";
import { findMailNeighbour, returnToMailList, stepToMailThread } from "../mailbox/address";
import { mailbox } from "../mailbox/mailbox";
import { changeMailThread } from "./thread";

export function MailThreadToolbar() {
  const t = useTranslate();
  const core = useCore();
  // The first mail names the conversation. Until the mails are loaded, or where that subject is
  // empty, the heading falls back to a general title.
  const subject = useFeatureState(mailbox, ({ messages }) => messages?.[0]?.subject);
  // True both while the mails are loading and when none are left, so the actions wait for
  // something to act on.
  const isEmpty = useFeatureState(mailbox, ({ messages }) => !messages?.length);
  const isClassifying = useFeatureState(mailbox, (state) => state.isClassifying);
  // Asks with the same -1 and 1 that the buttons pass on, so they are disabled at either end of
  // the current list.
  const hasPrevious = useFeatureState(mailbox, (state) => findMailNeighbour(state, -1) !== undefined);
  const hasNext = useFeatureState(mailbox, (state) => findMailNeighbour(state, 1) !== undefined);
  return (
    <div className="mail-toolbar">
      <Button kind="quiet" small icon="back" onClick={() => returnToMailList(core)}>
        {t("목록")}
      </Button>
      <h2 id="mail-thread-subject" title={subject}>
        {subject || t("메일 대화")}
      </h2>
      <IconButton
        icon="chevron-up"
        label={t("이전 메일")}
        title={t("현재 목록의 이전 메일")}
        disabled={!hasPrevious}
        onClick={() => stepToMailThread(core, -1)}
      />
      <IconButton
        icon="chevron-down"
        label={t("다음 메일")}
        title={t("현재 목록의 다음 메일")}
        disabled={!hasNext}
        onClick={() => stepToMailThread(core, 1)}
      />
      <IconButton
        icon="archive"
        label={t("대화 전체 보관")}
        disabled={isEmpty}
        onClick={() => changeMailThread(core, { action: "archive" })}
      />
      <IconButton
        icon="trash"
        label={t("대화 전체를 휴지통으로 이동")}
        disabled={isEmpty}
        onClick={() => changeMailThread(core, { action: "trash" })}
      />
      <IconButton
        icon="tag"
        label={t("메일 분류 및 추가 작업")}
        disabled={isEmpty}
        aria-expanded={isClassifying}
        onClick={() => mailbox.patch(core, { isClassifying: !isClassifying })}
      />
    </div>
  );
}
