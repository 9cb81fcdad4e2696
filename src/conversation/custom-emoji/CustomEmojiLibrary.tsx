/*
 * Shows the team's emoji with a search over their names, and a button to remove those that the
 * person may delete. The list and its status come from the shared customEmojis state, so
 * additions, removals and reloads appear here without being passed in. Only the search text is
 * kept here; the removal itself is left to the owner, which also says which rows are busy.
 */
import "./CustomEmojiLibrary.css";
import { useState } from "react";
import { buildCustomEmojiImageUrl } from "../../api/reactions";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { useNarrowScreen } from "../../lib/screen";
import { Callout } from "../../ui/Callout";
import { EmptyState } from "../../ui/EmptyState";
import { IconButton } from "../../ui/IconButton";
import { Loading } from "../../ui/Loading";
import { SearchField } from "../../ui/SearchField";
import { customEmojis, loadCustomEmojis } from "./custom-emojis";

/**
 * Both functions go by the emoji's id, so one running removal disables only its own row's button.
 */
interface CustomEmojiLibraryProps {
  /** Whether this one is being removed. */
  isBusy: (emojiId: string) => boolean;
  /**
   * Called at once on the click, without asking first; the row stays until the emoji has left the
   * shared state.
   */
  onRemove: (emojiId: string) => void;
}

/** The emoji that the team has. */
export function CustomEmojiLibrary({ isBusy, onRemove }: CustomEmojiLibraryProps) {
  const t = useTranslate();
  const core = useCore();
  // Once loaded, the status stays so even when a later reload fails, and the known emoji remain
  // without an error. The failure callout therefore belongs to the time before the first success,
  // and its retry turns the status back to loading.
  const { list: emojis, status } = useFeatureState(customEmojis, (state) => state);
  const isNarrow = useNarrowScreen();
  const [query, setQuery] = useState("");
  // "  Party " becomes "party" and finds "party_parrot". Only the search text is lower-cased,
  // because the name rule in emoji-file.ts admits no capitals.
  const wanted = query.trim().toLowerCase();
  // An empty search matches every name. An empty result without search words therefore means that
  // the team has no emoji yet, which is how the empty state picks its advice.
  const found = emojis.filter(({ name }) => name.includes(wanted));
  // The count, the number found and the empty state wait for "loaded", since an empty list before
  // that says nothing about the team. The rows don't wait: an emoji added during loading shows at
  // once.
  return (
    <section className="custom-emoji-library" aria-label={t("등록된 이모지")}>
      <h3 className="custom-emoji-library-title">
        {t("등록된 이모지")}{" "}
        {status === "loaded" && (
          <small>{t(`${emojis.length}개`, countOf(emojis.length, "emoji", "emojis"))}</small>
        )}
      </h3>
      <SearchField
        label={t("커스텀 이모지 검색")}
        placeholder={t("이름으로 검색")}
        clearLabel={t("검색 지우기")}
        value={query}
        onChange={setQuery}
        found={status === "loaded" ? found.length : undefined}
      />
      {status === "loading" && <Loading text={t("불러오는 중…")} shape="cards" />}
      {status === "failed" && (
        <Callout kind="danger" onRetry={() => void loadCustomEmojis(core)}>
          {t("커스텀 이모지를 불러오지 못했습니다.")}
        </Callout>
      )}
      {found.length === 0 && status === "loaded" && (
        <EmptyState
          icon="smile"
          title={t("표시할 커스텀 이모지가 없습니다.")}
          text={t(
            wanted
              ? "다른 이름으로 검색해 보세요."
              : isNarrow
                ? "위에서 첫 이모지를 등록하세요."
                : "왼쪽에서 첫 이모지를 등록하세요.",
          )}
        />
      )}
      <ul className="custom-emoji-library-list">
        {found.map(({ id, name, creator, canDelete }) => (
          <li key={id} className="custom-emoji-library-row">
            <img src={buildCustomEmojiImageUrl(id)} alt="" loading="lazy" />
            <div className="custom-emoji-library-text">
              <p className="custom-emoji-library-name">:{name}:</p>
              <small>
                {t("등록자")} · {creator.displayName}
              </small>
            </div>
            {canDelete && (
              <IconButton
                icon="trash"
                label={`${name} ${t("삭제")}`}
                title={t("삭제")}
                disabled={isBusy(id)}
                onClick={() => onRemove(id)}
              />
            )}
          </li>
        ))}
      </ul>
    </section>
  );
}
