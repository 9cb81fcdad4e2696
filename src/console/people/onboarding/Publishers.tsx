/*
 * Lists who may post in the onboarding space, with a button to remove each, and searches for
 * people to add. The list itself belongs to the parent: this component keeps only the search text
 * and the state of its requests. Adding and removing both pass through `change`, which hands the
 * settings it gets back to `onChange`; the parent then passes new `publishers` down, and both
 * lists are drawn from them.
 */
import "./Publishers.css";
import { type ReactNode, useState } from "react";
import {
  addOnboardingPublisher,
  getOnboardingSettings,
  listOnboardingPublisherCandidates,
  removeOnboardingPublisher,
} from "../../../api/onboarding";
import { doOnce } from "../../../api/unanswered";
import type { OnboardingPublisher, OnboardingSettings, OnboardingUser } from "../../../contracts/onboarding";
import { countOf } from "../../../language/count-of";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";
import { Icon } from "../../../ui/Icon";
import { LongList } from "../../../ui/LongList";
import { SearchField } from "../../../ui/SearchField";
import { useRemoteSearch } from "../../../ui/useRemoteSearch";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { useConsoleAction } from "../../frame/useConsoleAction";

/**
 * The parent must put the settings given to `onChange` back into `publishers`, or the rows stay as
 * they were after a change.
 */
interface PublishersProps {
  publishers: readonly OnboardingPublisher[];
  onChange: (settings: OnboardingSettings) => void;
}

/** Who may post in the onboarding space besides super administrators. */
export function Publishers({ publishers, onChange }: PublishersProps) {
  const t = useTranslate();
  const [query, setQuery] = useState("");
  // Requests are told apart by user ID, so only the row being changed shows as busy. The error is
  // shared by all rows and stands once, at the top of the card.
  const { run, isBusy, error } = useConsoleAction();
  // The signal is handed on to the request so that a search can be aborted. While there are no
  // rows, the last list item says why, asking in this order: text too short, still loading,
  // failed, nobody found.
  const found = useRemoteSearch(query, async (text, _, signal) => {
    return { rows: await listOnboardingPublisherCandidates(text, signal) };
  });
  // Built from the current publishers and not from the search result. Someone just added therefore
  // turns to "이미 추가됨" in the rows already found, without another search.
  const publisherIds = new Set(publishers.map(({ userId }) => userId));

  /** `wanted` tells whether the person is to be among them then. */
  const change = (
    { userId, displayName }: OnboardingUser,
    wanted: boolean,
    request: () => Promise<OnboardingSettings>,
    otherwise: KnownText,
  ) => {
    // Tells from freshly read settings whether the change has already taken place, and returns
    // them if so. When adding, `wanted` is true and the person must be in the list; when removing,
    // it is false and the person must be missing. Otherwise it gives undefined. Comparing with
    // `wanted` lets one check serve both directions.
    const findDone = async () => {
      const newest = await getOnboardingSettings();
      return newest.publishers.some((one) => one.userId === userId) === wanted ? newest : undefined;
    };
    // Whether the settings come from the request or from `findDone`, they reach the parent the
    // same way. If this fails, `onChange` is not called and the list stays as it was. The last
    // argument is the key that `isBusy` is asked about in the rows.
    void run(async () => onChange(await doOnce(request, findDone)), { of: displayName, otherwise }, userId);
  };
  // Stands in place of a button in both lists: people with `system_admin` may post regardless of
  // this list, so there is nothing to add or remove for them.
  const always = (
    <span className="publishers-note">
      <Icon name="shield" size={16} />
      {t("슈퍼 관리자 · 기본 허용")}
    </span>
  );

  return (
    <ConsoleCard
      title={t("안내 글 작성자")}
      description={t("현재 작성자를 제거하거나 전체 사용자에서 검색해 새 작성자를 추가합니다.")}
    >
      <p>{t("슈퍼 관리자는 이 목록과 관계없이 항상 안내 글을 작성하고 고정할 수 있습니다.")}</p>
      {error && (
        <Callout kind="danger" className="console-card-message">
          {error}
        </Callout>
      )}
      <h3>
        {t("현재 작성자")} ·{" "}
        {t(`${publishers.length.toLocaleString()} 명`, countOf(publishers.length, "user"))}
      </h3>
      {publishers.length === 0 && (
        <p>{t("추가로 지정된 작성자가 없습니다. 슈퍼 관리자만 작성할 수 있습니다.")}</p>
      )}
      <LongList rows={publishers}>
        {(part) => (
          <ul className="publishers">
            {part.map((publisher) => (
              <PublisherRow key={publisher.userId} person={publisher}>
                {publisher.access === "system_admin" ? (
                  always
                ) : (
                  <ActionButton
                    small
                    icon="trash"
                    aria-label={`${publisher.displayName} · ${t("제거")}`}
                    busy={isBusy(publisher.userId)}
                    busyLabel={t("제거 중…")}
                    onClick={() =>
                      change(
                        publisher,
                        false,
                        () => removeOnboardingPublisher(publisher.userId),
                        "안내 글 작성자를 제거하지 못했습니다.",
                      )
                    }
                  >
                    {t("제거")}
                  </ActionButton>
                )}
              </PublisherRow>
            ))}
          </ul>
        )}
      </LongList>
      <h3>{t("작성자 추가")}</h3>
      <p>{t("이름 또는 이메일로 전체 사용자를 검색합니다.")}</p>
      <SearchField
        label={t("안내 글 작성자 검색")}
        placeholder={t("이름 또는 이메일을 2자 이상 입력")}
        value={query}
        onChange={setQuery}
        onKeyDown={(event) => {
          // The form around it is another matter.
          if (event.key === "Enter") event.preventDefault();
        }}
      />
      <ul className="publishers" aria-live="polite">
        {(found.rows ?? []).map((candidate) => {
          // `eligibility` is asked before `publisherIds`, so a super administrator who is also in
          // the list gets the fixed note and not "이미 추가됨". Only someone who is neither gets the
          // button to add.
          const { userId, displayName, eligibility } = candidate;
          return (
            <PublisherRow key={userId} person={candidate}>
              {eligibility === "system_admin" ? (
                always
              ) : publisherIds.has(userId) ? (
                <span className="publishers-note">
                  <Icon name="check" size={16} />
                  {t("이미 추가됨")}
                </span>
              ) : (
                <ActionButton
                  small
                  icon="plus"
                  aria-label={`${displayName} · ${t("추가")}`}
                  busy={isBusy(userId)}
                  busyLabel={t("추가 중…")}
                  onClick={() =>
                    change(
                      candidate,
                      true,
                      () => addOnboardingPublisher(userId),
                      "안내 글 작성자를 추가하지 못했습니다.",
                    )
                  }
                >
                  {t("추가")}
                </ActionButton>
              )}
            </PublisherRow>
          );
        })}
        {!found.rows?.length && (
          <li className="publishers-note">
            {t(
              !found.searchable
                ? "검색어를 2자 이상 입력하세요."
                : found.loading
                  ? "사용자를 검색하는 중…"
                  : found.failure
                    ? "안내 글 작성자 검색에 실패했습니다."
                    : "추가할 수 있는 사용자가 없습니다.",
            )}
          </li>
        )}
      </ul>
    </ConsoleCard>
  );
}

/**
 * Used for publishers and candidates alike, since both carry a name and an email. What stands at
 * the end of the row, a note or a button, is up to the caller.
 */
function PublisherRow({ person, children }: { person: OnboardingUser; children: ReactNode }) {
  return (
    <li>
      <span>
        {person.displayName}
        <small>{person.email}</small>
      </span>
      {children}
    </li>
  );
}
