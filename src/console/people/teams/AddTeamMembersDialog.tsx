/*
 * Lets an administrator search for accounts, collect up to twenty of them and add them to one team
 * with one role. The search fills the candidates, and both ticking a row and pressing Enter on a
 * typed name end in the same list of chosen people. Submitting sends one request per person in the
 * order of choice and stops at the first real failure. Whoever is in the team afterwards leaves
 * the list, so those who remain can be submitted again. The dialog closes itself only when
 * everything went through.
 */
import { useState } from "react";
import { addAdminTeamMember, listAdminTeamMembers } from "../../../api/console/teams";
import { listAdminUsers } from "../../../api/console/users";
import { doOnce } from "../../../api/unanswered";
import type { AdminTeam, AdminTeamMember } from "../../../contracts/console/teams";
import type { AdminAccount } from "../../../contracts/console/users";
import type { WorkspaceRole } from "../../../contracts/people";
import { useCore } from "../../../core/context";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { findMeant } from "../../../lib/find-meant";
import { PressLine } from "../../../lib/press-line";
import { uniqueBy } from "../../../lib/unique-by";
import { Chips } from "../../../ui/Chips";
import { Dialog } from "../../../ui/Dialog";
import { DialogButtons } from "../../../ui/DialogButtons";
import { MoreRows } from "../../../ui/MoreRows";
import { PersonRow } from "../../../ui/PersonRow";
import { SearchField } from "../../../ui/SearchField";
import { useRemoteSearch } from "../../../ui/useRemoteSearch";
import { type FailureTexts, getHttpErrorCode, Objection } from "../../frame/console-texts";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { TeamRoleSelect } from "../users/TeamRoleSelect";

/**
 * Bounds the chosen list, not the search. With 20 chosen, a 21st cannot be ticked, but the 20 stay
 * enabled so that one can be taken out again.
 */
const mostAtOnce = 20;

interface AddTeamMembersDialogProps {
  team: AdminTeam;
  /** Also hears of those who were added before something failed. */
  onAdded: (members: readonly AdminTeamMember[]) => void;
  /** Somebody else has added some of them meanwhile. */
  onOutdated: () => void;
  onClose: () => void;
}

/** Takes many people into a team, one after the other. */
export function AddTeamMembersDialog({
  team: { organization },
  onAdded,
  onOutdated,
  onClose,
}: AddTeamMembersDialogProps) {
  const t = useTranslate();
  const core = useCore();
  const action = useConsoleAction();
  const [query, setQuery] = useState("");
  const [role, setRole] = useState<WorkspaceRole>("member");
  /** In the order in which they were chosen. */
  const [chosen, setChosen] = useState<readonly AdminAccount[]>([]);
  // The first page is asked for without a cursor; later pages pass on the one that the server gave
  // with the page before.
  const found = useRemoteSearch(query, async (text, cursor) => {
    const { users, nextCursor } = await listAdminUsers({
      query: text,
      limit: 100,
      ...(cursor && { cursor }),
    });
    return { rows: users, nextCursor };
  });
  // A person may come back on a later page if accounts change between two requests. Each may stand
  // here once only, since accountId is also the key of the row.
  const users = uniqueBy(found.rows, ({ accountId }) => accountId);
  // Goes by the memberships as they were when the search was answered. Somebody may have joined
  // since, which is why add still has to cope with TEAM_MEMBER_EXISTS.
  const isMember = (user: AdminAccount) =>
    user.memberships.some((one) => one.organization.id === organization.id);
  const isChosen = (user: AdminAccount) => chosen.some(({ accountId }) => accountId === user.accountId);
  // Used for the rows and for Enter alike, so neither way gets around a rule. A chosen person
  // passes the limit check even when the list is full; otherwise their row could not be unticked.
  const canChoose = (user: AdminAccount) =>
    !isMember(user) &&
    user.status === "active" &&
    !action.busy &&
    (isChosen(user) || chosen.length < mostAtOnce);
  const choose = (user: AdminAccount) => {
    // Enter can name somebody who is chosen already. Adding them again would use up a second place
    // and send a second request.
    if (!isChosen(user)) setChosen([...chosen, user]);
    // Passes no reason, where chooseMeant passes an obstacle: a successful choice leaves nothing
    // to object to.
    action.object(query.trim(), undefined);
  };
  const remove = (id: string) => setChosen(chosen.filter(({ accountId }) => accountId !== id));
  /** Why a typed name chooses nobody. */
  const findObstacle = (user: AdminAccount | undefined) => {
    // The order matters. After a failed search the rows prove nothing, so this comes before any
    // statement about who was found.
    if (found.failure) return t("사용자 검색 결과를 불러오지 못했습니다.");
    if (!user) return t(users.length > 0 ? "추가할 사용자를 선택하세요." : "검색 결과가 없습니다.");
    if (isMember(user)) return t("이미 이 팀에 참여 중입니다. 사용자 목록에서 권한을 확인해 주세요.");
    if (user.status !== "active") return t("비활성");
    // What is left once the others are ruled out: canChoose also refuses while busy, but
    // chooseMeant has returned by then, so only the full list remains.
    return t(`한 번에 ${mostAtOnce}명까지 추가할 수 있습니다.`, `You can add ${mostAtOnce} users at once.`);
  };
  const chooseMeant = () => {
    if (action.busy) return;
    const user = findMeant(users, query, ({ displayName }) => displayName);
    if (!user || !canChoose(user)) {
      // The next name takes the place of one that chooses nobody.
      action.object(query.trim(), findObstacle(user));
      return;
    }
    choose(user);
    core.speak(`${t("선택한 사용자")}: ${user.displayName}`);
    // Makes room for the next name, so that several people can be chosen from the keyboard alone.
    setQuery("");
  };

  // Searches by email to narrow the list, but decides by accountId, because a search may also
  // return other people.
  const findMember = async ({ accountId, email }: AdminAccount) => {
    const { members } = await listAdminTeamMembers(organization.id, { query: email });
    return members.find((member) => member.accountId === accountId);
  };
  // The second function tells whether the addition has taken effect: it gives the member if they
  // are in the team, and undefined if not.
  const addOne = (user: AdminAccount) =>
    doOnce(
      () => addAdminTeamMember(organization.id, user.accountId, role),
      () => findMember(user),
    );
  const add = async () => {
    const added: AdminTeamMember[] = [];
    // Everyone known to be in the team by now, whether added here or by somebody else; added holds
    // only the former.
    const present = new Set<string>();
    /** Those whom somebody else has just given another role. */
    const others: string[] = [];
    // Kept as an object of its own because a failing turn rewrites its "of" before the failure
    // reaches action.run.
    const texts: FailureTexts = {
      of: organization.name,
      codes: { TEAM_MEMBER_LIMIT_REACHED: "팀 사용자 상한에 도달했습니다." },
      otherwise: "선택한 사용자를 팀에 추가하지 못했습니다.",
    };
    const addNext = async (user: AdminAccount) => {
      try {
        added.push(await addOne(user));
      } catch (failure) {
        // Whoever is in the team by now must not keep the others out.
        if (getHttpErrorCode(failure) !== "TEAM_MEMBER_EXISTS") throw failure;
        // A failed lookup counts as an unknown role. Undefined never equals the chosen role, so
        // the person is named among the others instead of being passed over in silence.
        const member = await findMember(user).catch(() => undefined);
        if (member?.role !== role) others.push(user.displayName);
      }
      // Reached after an addition and after TEAM_MEMBER_EXISTS, but not after any other failure,
      // which has been thrown on above.
      present.add(user.accountId);
    };
    const isDone = await action.run(async () => {
      const line = new PressLine();
      const isLeftOut = (user: AdminAccount) => !present.has(user.accountId);
      let hasFailed = false;
      const turns = chosen.map((user) =>
        line.add(async () => {
          // Later turns are already in the line when one fails, so they have to check for
          // themselves. They end quietly without touching present, which keeps their people among
          // those left out. With A, B and C chosen and B failing, the message names B and C.
          if (hasFailed) return;
          await addNext(user).catch((failure) => {
            hasFailed = true;
            // Whoever has closed the dialog by then sees nowhere else who is missing.
            const names = chosen.filter(isLeftOut).map(({ displayName }) => displayName);
            texts.of = `${organization.name} · ${names.join(", ")}`;
            throw failure;
          });
        }),
      );
      await Promise.all(turns);
      // Waits until all turns are through, so that one differing role does not stop the rest.
      // Thrown inside the action, it is shown as an error and the dialog stays open.
      if (others.length > 0) {
        const text = t("이미 이 팀에 참여 중입니다. 사용자 목록에서 권한을 확인해 주세요.");
        throw new Objection(`${others.join(", ")}: ${text}`);
      }
    }, texts);
    // Runs after failures too. If A was added, B was there already and C failed, added has one
    // entry and present two: onAdded gets A, onOutdated is called, and C stays chosen.
    if (added.length > 0) onAdded(added);
    if (present.size > added.length) onOutdated();
    // Can rely on the list from when the action began, since choosing and removing are both
    // blocked while it is busy.
    setChosen(chosen.filter(({ accountId }) => !present.has(accountId)));
    if (isDone) onClose();
  };

  return (
    <Dialog
      eyebrow={t("팀 사용자")}
      title={`${organization.name} · ${t("사용자 추가")}`}
      description={t("이름 또는 이메일로 찾은 사용자를 여러 명 선택해 한 번에 추가합니다.")}
      error={action.error ?? (found.failure && t("사용자 검색 결과를 불러오지 못했습니다."))}
      onSubmit={() => void add()}
      onClose={onClose}
      footer={
        <DialogButtons
          busy={action.busy}
          busyLabel={t("추가 중…")}
          disabled={chosen.length === 0}
          // Whoever is being added is added, also once the dialog is closed.
          onCancel={action.busy ? undefined : onClose}
        >
          {t(`${chosen.length}명 추가`, `Add ${countOf(chosen.length, "user")}`)}
        </DialogButtons>
      }
    >
      <div className="dialog-fields" data-unsaved={chosen.length > 1 || undefined}>
        <SearchField
          autoFocus
          label={t("이름 또는 이메일을 두 글자 이상 입력하세요.")}
          value={query}
          onChange={setQuery}
          isPending={found.loading === "first"}
          onEnter={chooseMeant}
          // Below, a line of its own says that there is nobody.
          found={found.loading ? undefined : users.length || undefined}
          hasMore={found.nextCursor !== undefined}
        />
        <Chips
          label={t("선택한 사용자")}
          chips={chosen.map(({ accountId, displayName }) => ({ id: accountId, label: displayName }))}
          describeRemoval={({ label }) => `${label} · ${t("제거")}`}
          disabled={action.busy}
          onRemove={remove}
        />
        <div className="team-detail-name">
          <p>
            {chosen.length.toLocaleString()} / {mostAtOnce} {t("명 선택")}
          </p>
          <TeamRoleSelect label={t("팀 권한")} value={role} disabled={action.busy} onChange={setRole} />
        </div>
        <fieldset className="team-candidates" aria-label={t("사용자 검색 결과")}>
          {users.map((user) => (
            <PersonRow
              key={user.accountId}
              person={{ id: user.accountId, displayName: user.displayName }}
              detail={user.email}
              tag={isMember(user) ? t("참여 중") : user.status === "active" ? undefined : t("비활성")}
              disabled={!canChoose(user)}
              checked={isChosen(user)}
              onToggle={(id, checked) => (checked ? choose(user) : remove(id))}
            />
          ))}
          {users.length === 0 && !found.failure && (
            <p role="status">
              {t(
                !found.searchable
                  ? "이름이나 이메일을 입력하면 추가 가능한 사용자를 찾습니다."
                  : found.loading
                    ? "사용자를 검색하는 중…"
                    : "검색 결과가 없습니다.",
              )}
            </p>
          )}
        </fieldset>
        <MoreRows of={found} label={t("검색 결과 더 보기")} />
      </div>
    </Dialog>
  );
}
