/*
 * Shows the people of one selection, narrowed by the search, beside whatever editor is passed in
 * as children. Selection and query travel together through a deferred value; findPeople turns that
 * value into rows, and the heading, the count and the empty text read the same value, so they
 * agree with the rows while newer input is still pending. The memoized list below skips its work
 * as long as its props keep their identity.
 */
import "./DirectoryPeople.css";
import { memo, type ReactNode, useDeferredValue, useLayoutEffect, useMemo, useRef } from "react";
import type { DirectoryPerson } from "../../contracts/directory";
import type { KnownText } from "../../language/texts";
import { useProductName, useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { EmptyState } from "../../ui/EmptyState";
import { LongList } from "../../ui/LongList";
import { DirectoryPersonRow } from "./DirectoryPersonRow";
import {
  type DirectoryIndex,
  type DirectorySelection,
  findPeople,
  type ListedPerson,
} from "./directory-index";
import type { UnitDraft } from "./UnitEditor";

/**
 * Whatever is not named here goes on to PeopleList as it came. isSearching and people are left out
 * because they are worked out from the deferred value.
 */
interface DirectoryPeopleProps extends Omit<PeopleListProps, "people" | "isSearching"> {
  index: DirectoryIndex;
  selection: DirectorySelection;
  query: string;
  isBusy: boolean;
  onEditUnit: (unit: UnitDraft) => void;
  /** The open editor. */
  children: ReactNode;
}

/**
 * Only the two selections that are no unit have a label; a unit shows its own name.
 */
const labels: Partial<Record<DirectorySelection, KnownText>> = {
  all: "전체 구성원",
  unassigned: "소속 미지정",
};

/** The people of the selected unit who match the search. */
export function DirectoryPeople({
  index,
  selection,
  query,
  isBusy,
  onEditUnit,
  children,
  ...list
}: DirectoryPeopleProps) {
  const t = useTranslate();
  const productName = useProductName();
  // The memo keeps one object per pair of values. A fresh object on each render would count as a
  // new deferred value and would find the people and scroll again without need.
  const wanted = useMemo(() => ({ selection, query }), [selection, query]);
  // Typing never waits for the rows.
  const shown = useDeferredValue(wanted);
  // Runs again for a renewed index too, whereas the scrolling below follows the selection and the
  // query alone, so a refresh leaves the reader's place.
  const people = useMemo(() => findPeople(index, shown.selection, shown.query), [index, shown]);
  const scroller = useRef<HTMLFieldSetElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other people are read from the top
  useLayoutEffect(() => {
    scroller.current?.scrollTo(0, 0);
  }, [shown]);
  // "all" and "unassigned" match no unit, which leaves selected undefined: the caption falls back
  // to the product name and the button for editing the unit stays away.
  const selected = index.units.find(({ unit }) => unit.id === shown.selection);

  // The disabled fieldset switches off the buttons of all rows at once. The children stand outside
  // it and have to heed isBusy themselves. onEditUnit is taken out of the rest props, so a new
  // function there does not redraw the list.
  return (
    <section className="directory-people" aria-label={t("조직 구성원")}>
      <header className="directory-people-header">
        <div className="directory-people-heading">
          <p className="directory-people-caption">
            {selected?.parentPath || `${productName.toUpperCase()} DIRECTORY`}
          </p>
          <h3 className="directory-people-title" aria-live="polite" aria-atomic="true">
            {selected?.unit.name ?? t(labels[shown.selection] ?? "구성원")}{" "}
            <span className="directory-people-count">{people.length}</span>
          </h3>
        </div>
        {list.isManaging && selected && (
          <Button small icon="pencil" onClick={() => onEditUnit(selected.unit)}>
            {t("조직 편집")}
          </Button>
        )}
      </header>
      {list.isManaging && (
        <p className="directory-people-note">
          {t(
            "부서와 직급은 LDAP 정보를 반영합니다. 로컬 계정은 직접 배치하고, 연동 계정도 필요하면 직접 관리로 전환할 수 있습니다.",
          )}
        </p>
      )}
      <div className="directory-people-panes">
        <fieldset ref={scroller} className="directory-people-list" disabled={isBusy}>
          <PeopleList {...list} people={people} isSearching={shown.query.trim() !== ""} />
        </fieldset>
        {children}
      </div>
    </section>
  );
}

interface PeopleListProps {
  people: readonly ListedPerson[];
  isSearching: boolean;
  accountId: string;
  isManaging: boolean;
  onMessage: (userId: string) => void;
  onEditPerson: (person: DirectoryPerson) => void;
}

const PeopleList = memo(function PeopleList({
  people,
  isSearching,
  accountId,
  isManaging,
  onMessage,
  onEditPerson,
}: PeopleListProps) {
  const t = useTranslate();
  // A query of blanks alone does not count as a search, so an empty unit then gets the text about
  // missing placements.
  if (people.length === 0) {
    return isSearching ? (
      <EmptyState
        icon="organization"
        title={t("검색 결과가 없습니다.")}
        text={t("다른 이름이나 부서명으로 검색해 보세요.")}
      />
    ) : (
      <EmptyState
        icon="organization"
        title={t("표시할 구성원이 없습니다.")}
        text={t(
          isManaging
            ? "구성원의 소속을 지정하면 여기에 표시됩니다."
            : "조직 정보가 등록되면 여기에 표시됩니다.",
        )}
      />
    );
  }
  // Each part of the rows becomes a list of its own. Without isManaging the row gets no onEdit and
  // offers a message instead.
  return (
    <LongList rows={people}>
      {(part) => (
        <ul className="directory-people-rows">
          {part.map((listed) => (
            <DirectoryPersonRow
              key={listed.person.userId}
              listed={listed}
              isOwn={listed.person.accountId === accountId}
              onMessage={onMessage}
              onEdit={isManaging ? onEditPerson : undefined}
            />
          ))}
        </ul>
      )}
    </LongList>
  );
});
