/*
 * Holds the state of the whole directory dialog: search, selection, managing and the open editor.
 * The hook supplies the directory, its index and run, which wraps the requests; the tree and the
 * people only show what they are given and call back. Saving sends a request with the current
 * revision, renews the directory and then closes the editor. Anything that would replace or drop
 * an open editor through edit or the managing button first asks mayClose.
 */
import "./OrganizationDirectoryDialog.css";
import { useCallback, useRef, useState } from "react";
import { deleteDirectoryUnit, placeDirectoryPerson, saveDirectoryUnit } from "../../api/directory";
import type { DirectoryPerson, OrganizationDirectory } from "../../contracts/directory";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { Loading } from "../../ui/Loading";
import { ModalDialog } from "../../ui/ModalDialog";
import { SearchField } from "../../ui/SearchField";
import { mayClose } from "../../ui/unsaved-text";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { createDirectMessage } from "../direct-messages/direct-messages";
import { DirectoryPeople } from "./DirectoryPeople";
import { DirectoryTree } from "./DirectoryTree";
import { type DirectorySelection, isSelectable } from "./directory-index";
import { PersonEditor } from "./PersonEditor";
import { rebasePlace, rebaseUnit } from "./rebase-edit";
import { type UnitDraft, UnitEditor } from "./UnitEditor";
import { useOrganizationDirectory } from "./useOrganizationDirectory";

/** The unit or the person being edited. Each opening starts over. */
interface Editing {
  /**
   * Serves as the key of the editor. A new number mounts a new form, which is needed because the
   * forms read their starting values only once.
   */
  opening: number;
  unit?: UnitDraft;
  person?: DirectoryPerson;
}

/** Who works where in the company, and the way to write to them. */
export function OrganizationDirectoryDialog() {
  const t = useTranslate();
  const core = useCore();
  const { accountKey } = core;
  const close = useDialogClose();
  const { directory, index, isLoading, isBusy, error, reload, renew, run } = useOrganizationDirectory();
  const [query, setQuery] = useState("");
  // What was asked for, which may no longer exist; the code below reads selection instead.
  const [chosen, setSelection] = useState<DirectorySelection>("all");
  const [isTreeOpen, setTreeOpen] = useState(false);
  const [wantsToManage, setManaging] = useState(false);
  const [editing, setEditing] = useState<Editing>();
  const { opening, unit, person } = editing ?? {};
  useKeptFocus(isBusy);

  // Worked out on each render and not written back, so a unit that vanishes with one refresh and
  // returns with the next is selected again. Until there is an index the choice stands unchecked.
  const selection = index && !isSelectable(index, chosen) ? "all" : chosen;
  // A person without a unit has null here, which becomes undefined, the same as a directory that
  // has not loaded. Both disable the button for one's own unit, but only a loaded directory
  // explains it in the title.
  const ownUnitId = directory?.people.find((person) => person.accountId === accountKey)?.unitId ?? undefined;
  // The wish alone is not enough: a renewed directory that withdraws canManage ends the managing
  // view at once.
  const isManaging = wantsToManage && directory?.canManage === true;

  // Used by the tree and by the button for one's own unit. Going to a unit clears the search,
  // while "all" and "unassigned" keep it, so a search can be widened to everybody.
  const select = useCallback((next: DirectorySelection) => {
    setSelection(next);
    setTreeOpen(false);
    // Whoever goes to a unit wants to see who is there.
    if (next !== "all" && next !== "unassigned") setQuery("");
  }, []);

  const message = useCallback(
    (userId: string) =>
      void run(async () => {
        await createDirectMessage(core, { participantUserIds: [userId] }, close);
        close();
      }, t("대화를 열지 못했습니다.")),
    [t, core, run, close],
  );
  const content = useRef<HTMLDivElement>(null);
  const mayCloseEditor = useCallback(() => mayClose(content.current, t), [t]);
  // The one way to open an editor. If mayClose says no, the open editor and the tree stay as they
  // are.
  const edit = useCallback(
    (subject: Omit<Editing, "opening">) => {
      if (!mayCloseEditor()) return;
      // Replaces the whole value, so a person opened after a unit leaves no unit behind and only
      // one editor shows. Going straight from one subject to another raises opening from 1 to 2,
      // even for the same person.
      setEditing((now) => ({ opening: (now?.opening ?? 0) + 1, ...subject }));
      setTreeOpen(false);
    },
    [mayCloseEditor],
  );
  // Kept stable because it reaches the memoized rows; a new function on each render would draw
  // them all again.
  const editPerson = useCallback((person: DirectoryPerson) => edit({ person }), [edit]);
  const addUnit = useCallback(() => {
    // A new unit starts below the selected one: with "tech" selected its parentId is "tech", with
    // "all" or "unassigned" it is null, the top.
    const isUnit = selection !== "all" && selection !== "unassigned";
    edit({ unit: { name: "", parentId: isUnit ? selection : null, sortOrder: 0 } });
  }, [selection, edit]);

  // Shared by saving, placing and deleting. The request receives the directory of the latest
  // render, not the one the editor was opened with, so the edit is rebased on it and sent with its
  // revision.
  const write = (request: (now: OrganizationDirectory) => Promise<void>) =>
    run(async () => {
      if (!directory) return;
      // If this rejects, neither the renewal nor the closing below is reached, and the editor
      // keeps what was typed.
      await request(directory);
      // Whoever does not see what they have made makes it once more.
      await renew();
      // They may be editing something else by then.
      setEditing((now) => (now?.opening === opening ? undefined : now));
    }, t("저장하지 못했습니다."));

  return (
    <ModalDialog
      mark={<Icon name="organization" />}
      eyebrow={t("사람과 조직을 한눈에")}
      title={t("조직도")}
      closeLabel={t("조직도 닫기")}
      busy={isBusy}
      onClose={close}
    >
      <div ref={content} className="organization-directory">
        <div className="organization-directory-toolbar">
          <SearchField
            label={t("조직도 검색")}
            placeholder={t("이름, 부서, 직급 검색")}
            clearLabel={t("검색 지우기")}
            value={query}
            onChange={(text) => {
              // On a narrow screen an open tree would cover the results, so typing folds it.
              setQuery(text);
              setTreeOpen(false);
            }}
          />
          <Button
            icon="user"
            title={directory && ownUnitId === undefined ? t("소속 미지정") : undefined}
            disabled={ownUnitId === undefined}
            onClick={() => ownUnitId !== undefined && select(ownUnitId)}
          >
            {t("내 소속")}
          </Button>
          <IconButton
            icon="refresh"
            label={t("조직도 새로고침")}
            disabled={isLoading || isBusy}
            onClick={reload}
          />
          {directory?.canManage && (
            <Button
              icon="settings"
              aria-pressed={isManaging}
              onClick={() => {
                // Switching the mode either way also drops the open editor, hence the question
                // first.
                if (!mayCloseEditor()) return;
                setManaging(!isManaging);
                setEditing(undefined);
              }}
            >
              {t("조직 관리")}
            </Button>
          )}
        </div>
        {error && (
          <Callout
            kind="danger"
            action={
              <Button small kind="quiet" onClick={reload}>
                {t("새로고침")}
              </Button>
            }
          >
            {error}
          </Callout>
        )}
        {!index && isLoading && <Loading text={t("조직도를 불러오고 있습니다.")} shape="people" />}
        {index && (
          <div className="organization-directory-panes">
            <DirectoryTree
              index={index}
              selection={selection}
              onSelect={select}
              isOpen={isTreeOpen}
              onToggle={setTreeOpen}
              onAddUnit={isManaging ? addUnit : undefined}
            />
            <DirectoryPeople
              index={index}
              selection={selection}
              query={query}
              accountId={accountKey}
              isManaging={isManaging}
              isBusy={isBusy}
              onMessage={message}
              onEditPerson={editPerson}
              onEditUnit={(unit) => edit({ unit })}
            >
              {unit && (
                <UnitEditor
                  key={opening}
                  unit={unit}
                  index={index}
                  isBusy={isBusy}
                  onSave={(mine) =>
                    write((now) =>
                      saveDirectoryUnit({ ...rebaseUnit(unit, mine, now), revision: now.revision }),
                    )
                  }
                  onDelete={(id) => write(({ revision }) => deleteDirectoryUnit({ id, revision }))}
                  onClose={() => setEditing(undefined)}
                />
              )}
              {person && (
                <PersonEditor
                  key={opening}
                  person={person}
                  units={index.units}
                  isBusy={isBusy}
                  onSave={(mine) =>
                    write((now) =>
                      placeDirectoryPerson({ ...rebasePlace(person, mine, now), revision: now.revision }),
                    )
                  }
                  onClose={() => setEditing(undefined)}
                />
              )}
            </DirectoryPeople>
          </div>
        )}
      </div>
    </ModalDialog>
  );
}
