/*
 * Edits the daily quota of one group in a row with a draft and a save button of its own. The
 * stored quota becomes text for the fields, readQuota turns that text back into a quota on each
 * render, and the result decides whether saving is possible or the allowed range is shown. A save
 * sends only the quota and hands the server's answer to onSaved, from where it returns as the
 * group prop and becomes the new stored state.
 */
import { listAdminGroups, updateAdminGroup } from "../../../api/console/groups";
import {
  type AdminUserGroup,
  fewestDailyTokens,
  maxQuotaPriority,
  mostDailyRequests,
  mostDailyTokens,
} from "../../../contracts/console/groups";
import { countOf } from "../../../language/count-of";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { localeOf } from "../../../lib/locale";
import { ActionButton } from "../../../ui/ActionButton";
import { SelectField } from "../../../ui/SelectField";
import { TextField } from "../../../ui/TextField";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import {
  changeMode,
  formatAiQuota,
  isLimited,
  isSameQuota,
  type QuotaDraft,
  readQuota,
  toQuotaDraft,
} from "./quota";

interface GroupAiQuotaRowProps {
  group: AdminUserGroup;
  /**
   * Receives the group as the server answered it, not the draft.
   */
  onSaved: (group: AdminUserGroup) => void;
}

/** What each member of one group may use in a day. It saves by itself. */
export function GroupAiQuotaRow({ group, onSaved }: GroupAiQuotaRowProps) {
  const t = useTranslate();
  const locale = localeOf(useLanguage());
  // Derived anew on each render, so it follows the group prop after a save.
  const stored = toQuotaDraft(group.aiUsageQuota);
  const form = useConsoleDraft({
    stored,
    // Uses the draft that is declared further down, which works only because this runs later.
    // Called during useConsoleDraft itself, it would reach the constant before it has a value.
    async read(): Promise<QuotaDraft> {
      const { groups } = await listAdminGroups({ query: group.mentionName });
      // The search may find several groups, so the id decides. If the group is not among them, the
      // one already at hand is used.
      const newest = groups.find(({ id }) => id === group.id) ?? group;
      const { mode, limit, priority } = toQuotaDraft(newest.aiUsageQuota);
      // A limit means nothing without its kind: whoever changes one has decided on both.
      const isLimitChanged = draft.mode !== stored.mode || draft.limit !== stored.limit;
      // With stored requests/100 and a draft of tokens/100000, the kind and limit returned are
      // still requests/100, and only the priority is the newest one. Without such a change all
      // three are the newest.
      return isLimitChanged ? { ...stored, priority } : { mode, limit, priority };
    },
    async save(draft) {
      const aiUsageQuota = readQuota(draft);
      // Nothing is sent when the draft is no valid quota.
      if (aiUsageQuota) onSaved(await updateAdminGroup(group.id, { aiUsageQuota }));
    },
    saved: t("한도를 저장했습니다."),
    describeFailure: (failure) => describeRefusal(failure, t("AI 사용 한도를 저장하지 못했습니다.")),
  });
  const { draft, busy, error, success } = form;
  const quota = readQuota(draft);
  // Compares the numbers read, not the text: "0100" against a stored limit of 100 is no change and
  // cannot be saved.
  const canSave = quota !== undefined && !isSameQuota(quota, group.aiUsageQuota);
  // Archiving disables the whole fieldset and with it each control inside, while the quota stays
  // readable.
  const isArchived = group.archivedAt !== null;
  // These only guide the number field; whether a quota is valid is decided by readQuota. Kinds
  // without a limit get the bounds for requests too, but their field is disabled.
  const bounds =
    draft.mode === "tokens"
      ? { min: fewestDailyTokens, max: mostDailyTokens, step: 1000 }
      : { min: 1, max: mostDailyRequests, step: 1 };

  // Shown while the draft is no valid quota. The priority is needed for every kind, the limit only
  // for requests and tokens.
  const describeRange = () => {
    const priority = t("정책 우선순위는 0부터 1,000까지의 정수입니다.");
    if (!isLimited(draft.mode)) return priority;
    const [least, most] = [bounds.min, bounds.max].map((limit) => limit.toLocaleString(locale));
    return `${t(`일일 한도는 ${least}부터 ${most}까지의 정수입니다.`, `The daily limit is a whole number from ${least} to ${most}.`)} ${priority}`;
  };

  // All three fields change the draft through here, so none of them can skip the report that comes
  // first.
  const edit = (change: Partial<typeof draft>) => {
    form.report();
    form.edit(change);
  };

  return (
    <li data-unsaved={form.isChanged || undefined}>
      <p className="console-ai-quota-group">
        <strong>{group.name}</strong>
        <span>{formatAiQuota(t, locale, group.aiUsageQuota)}</span>
        <small>
          @{group.mentionName} ·{" "}
          {t(`${group.memberCount.toLocaleString(locale)} 명`, countOf(group.memberCount, "user"))}
        </small>
      </p>
      <fieldset
        aria-label={group.name}
        disabled={isArchived}
        onKeyDown={(event) => {
          if (event.key !== "Enter") return;
          // The page around is a form of its own.
          event.preventDefault();
          // Enter obeys the same condition as the button, so it cannot send an invalid or
          // unchanged quota.
          if (canSave) form.submit();
        }}
      >
        <SelectField
          label={t("제한 방식")}
          options={[
            { value: "none", label: t("정책 없음") },
            { value: "unlimited", label: t("무제한") },
            { value: "requests", label: t("일일 요청 횟수") },
            { value: "tokens", label: t("일일 토큰량") },
          ]}
          value={draft.mode}
          onChange={(mode) => edit(changeMode(draft, mode))}
        />
        <TextField
          type="number"
          data-draft
          label={t("일일 한도")}
          {...bounds}
          disabled={!isLimited(draft.mode)}
          value={draft.limit}
          onChange={(limit) => edit({ limit })}
        />
        <TextField
          type="number"
          data-draft
          label={t("정책 우선순위")}
          min={0}
          max={maxQuotaPriority}
          value={draft.priority}
          onChange={(priority) => edit({ priority })}
        />
        <ActionButton busy={busy} busyLabel={t("저장 중…")} disabled={!canSave} onClick={form.submit}>
          {t("한도 저장")}
        </ActionButton>
      </fieldset>
      {isArchived && <p>{t("보관된 그룹은 AI 사용 정책을 변경할 수 없습니다.")}</p>}
      {!quota && <p className="danger">{describeRange()}</p>}
      {success && <p role="status">{success}</p>}
      {error && (
        <p role="alert" className="danger">
          {error}
        </p>
      )}
    </li>
  );
}
