/*
 * Shows a card with a form that creates a team from a name and an address. The address follows the
 * name until the person edits it. On submission the team is created, read back in full and handed
 * to the parent, together with whether the person is still waiting for it. The parent uses that to
 * decide whether to bring the new team to the front.
 */
import { useState } from "react";
import { getAdminTeam, listAdminTeams } from "../../../api/console/teams";
import { createTeam } from "../../../api/teams";
import { isJustMade, makeOnce } from "../../../api/unanswered";
import type { AdminTeam } from "../../../contracts/console/teams";
import { maxTeamNameLength } from "../../../contracts/people";
import { useTranslate } from "../../../language/useTranslate";
import { beginWaiting } from "../../../lib/waiting";
import { ActionButton } from "../../../ui/ActionButton";
import { TextField } from "../../../ui/TextField";
import type { FailureTexts } from "../../frame/console-texts";
import { NewEntryCard } from "../../frame/NewEntryCard";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { useNewEntry } from "../../frame/useNewEntry";
import { isTeamUrl, longestTeamUrl, normalizeTeamUrl, slugifyTeamName } from "./team-url";

interface NewTeamFormProps {
  /** Gives the team, unless it could not be read, and whether the person has done nothing else since they asked for it. */
  onCreated: (team: AdminTeam | undefined, isAwaited: boolean) => void;
}

interface TeamDraft {
  readonly name: string;
  /** Nothing until the person writes an address of their own. */
  readonly ownUrl?: string;
}

/**
 * Leaves ownUrl out, so a fresh draft starts with an address that follows the name.
 */
const emptyTeam: TeamDraft = { name: "" };

export function NewTeamForm({ onCreated }: NewTeamFormProps) {
  const t = useTranslate();
  const action = useConsoleAction();
  const [isOpen, setOpen] = useState(false);
  const { draft, setDraft, isMaking, isInUse, make } = useNewEntry(emptyTeam);
  const { name } = draft;
  // Only a missing ownUrl falls back to the name. An address that the person has emptied stays
  // empty, and the form cannot be submitted then.
  const url = draft.ownUrl ?? slugifyTeamName(name);

  const create = async (isStillWaiting: () => boolean) => {
    // Address and name alone could also fit a team that existed before, so it must have been made
    // just now as well.
    const isNew = (team: AdminTeam) =>
      team.organization.slug === url && team.organization.name === name.trim() && isJustMade(team);
    // Both functions give the id only: the first from the answer to the creation, the second by
    // looking for the team in the list.
    const organizationId = await makeOnce(
      async () => (await createTeam({ name: name.trim(), slug: url })).organization.id,
      async () => (await listAdminTeams({ query: url })).teams.find(isNew)?.organization.id,
    );
    // Asked before the team is read, so that what the person does during that extra request does
    // not count.
    const isAwaited = isStillWaiting();
    // The team exists by now. A failed read must not appear as a failed creation, so it becomes
    // undefined and the parent reloads its list.
    onCreated(await getAdminTeam(organizationId).catch(() => undefined), isAwaited);
  };

  return (
    <NewEntryCard
      title={t("새 팀 만들기")}
      description={t(
        "새 팀은 채널, 메시지, 구성원과 설정이 완전히 분리되며 만든 사람은 슈퍼 관리자가 됩니다.",
      )}
      isOpen={isOpen}
      onToggle={setOpen}
      isInUse={isInUse}
      action={action}
    >
      <form
        className="console-card-form"
        onSubmit={(event) => {
          event.preventDefault();
          // Starts with the submission, before any request, so that anything done from then on can
          // count.
          const isStillWaiting = beginWaiting();
          const texts: FailureTexts = {
            of: name.trim(),
            codes: { TEAM_SLUG_EXISTS: "이미 사용 중인 팀 URL입니다." },
            statuses: { 429: "팀을 너무 자주 만들고 있습니다. 잠시 후 다시 시도해 주세요." },
            otherwise: "팀을 만들지 못했습니다. 슈퍼 관리자 권한을 확인해 주세요.",
          };
          // The id from make goes to the action as its key, which ties the outcome to this entry.
          void make((id) => action.run(() => create(isStillWaiting), texts, id));
        }}
      >
        <TextField
          autoFocus
          label={t("팀 이름")}
          maxLength={maxTeamNameLength}
          placeholder={t("예: 제품 개발팀")}
          value={name}
          onChange={(text) => setDraft((now) => ({ ...now, name: text }))}
        />
        <TextField
          label={t("팀 URL")}
          maxLength={longestTeamUrl}
          placeholder="product-team"
          autoCapitalize="none"
          spellCheck={false}
          aria-invalid={url !== "" && !isTeamUrl(url)}
          help={t(
            "팀 URL은 영문 소문자, 숫자와 하이픈만 사용할 수 있습니다. 기본 채널 “일반”이 함께 만들어집니다.",
          )}
          value={url}
          onChange={(text) => setDraft((now) => ({ ...now, ownUrl: normalizeTeamUrl(text) }))}
        />
        <ActionButton
          type="submit"
          kind="primary"
          busy={isMaking}
          busyLabel={t("팀 만드는 중…")}
          disabled={name.trim() === "" || !isTeamUrl(url)}
        >
          {t("팀 만들기")}
        </ActionButton>
      </form>
    </NewEntryCard>
  );
}
