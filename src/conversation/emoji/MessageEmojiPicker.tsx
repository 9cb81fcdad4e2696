/*
 * Ties a search field, category tabs and an emoji grid to one active place, which the keyboard,
 * the pointer and the tabs all move. Focus normally stays in the field, which names the active
 * option to assistive technology while the arrow keys move through the grid. Sections are built
 * from the standard, custom and recent emoji, and a search replaces them with a single list of
 * results. Choosing by Enter or by click takes the same path: the skin tone is applied, the result
 * is remembered, and the caller receives it.
 */
import "./MessageEmojiPicker.css";
import { type KeyboardEvent, useEffect, useId, useMemo, useRef, useState } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { isTouchScreen } from "../../lib/screen";
import { Button } from "../../ui/Button";
import { IconDrawing } from "../../ui/Icon";
import { SearchField } from "../../ui/SearchField";
import { customEmojis, loadCustomEmojis } from "../custom-emoji/custom-emojis";
import { openCustomEmojis } from "../custom-emoji/feature";
import { EmojiGrid } from "./EmojiGrid";
import { EmojiImage } from "./EmojiImage";
import { applySkinTone, type Emoji } from "./emoji-table";
import { useEmojis } from "./emojis";
import { moveInGrid, type Place } from "./grid";
import { readRecentEmojis, readSkinTone, rememberEmoji, rememberSkinTone } from "./recent-emojis";
import { SkinToneButton } from "./SkinToneButton";
import { searchEmojis } from "./search";
import { buildSections, sectionGlyphs, toPickerEmoji } from "./sections";

/** Offers every emoji: recent ones, the team's own and the standard ones, by category or by search. */
export function MessageEmojiPicker({ onSelect }: { onSelect: (reaction: string) => void }) {
  const t = useTranslate();
  const core = useCore();
  const { list: ownEmojis, status } = useFeatureState(customEmojis, (state) => state);
  const groups = useEmojis();
  const gridId = useId();
  const picker = useRef<HTMLDivElement>(null);
  const grid = useRef<HTMLDivElement>(null);
  // Read once, so that choosing an emoji does not reorder the recent ones under the pointer.
  const [recent] = useState(() => readRecentEmojis(core));
  const [tone, setTone] = useState(() => readSkinTone(core));
  const [query, setQuery] = useState("");
  // Points into `shown`, not `sections`, so it has to be set anew whenever a search begins,
  // changes or ends.
  const [active, setActive] = useState<Place>();
  // The section the view has scrolled to, which marks the current tab while no search is on.
  const [reached, setReached] = useState(0);

  const sections = useMemo(
    () => buildSections(groups ?? [], ownEmojis.map(toPickerEmoji), recent, t),
    [groups, ownEmojis, recent, t],
  );
  // A query of nothing but spaces still shows the categories.
  const isSearching = query.trim() !== "";
  const shown = useMemo(() => {
    if (!isSearching) return sections;
    // Recent emoji are left out, since one that also stands in a category would be found twice and
    // give two options the same key.
    const all = sections.flatMap(({ id, emojis }) => (id === "recent" ? [] : emojis));
    return [{ id: "found", emojis: searchEmojis(all, query) }];
  }, [sections, isSearching, query]);
  // Undefined when the place has no emoji, as with 0, 0 after a search that found nothing.
  const chosen = active && shown[active.section]?.emojis[active.index];

  // Nobody tells of those that colleagues have added meanwhile.
  useEffect(() => void loadCustomEmojis(core), [core]);
  const focusSearch = () => {
    // On a touch screen the keyboard would come up and cover the emoji.
    const place = isTouchScreen() ? picker.current : picker.current?.querySelector("input");
    // Focusing must not make the page jump to the picker.
    place?.focus({ preventScroll: true });
  };
  // Runs once, at mounting; later changes of focus are asked for by name.
  useEffect(focusSearch, []);

  function choose(emoji: Emoji) {
    // The toned value, not the plain emoji, is what gets remembered and handed over.
    const value = applySkinTone(emoji, tone);
    rememberEmoji(core, value);
    onSelect(value);
  }

  function search(next: string) {
    setQuery(next);
    // The first result becomes active at once, so typing a word and pressing Enter chooses it. An
    // emptied field has no active place.
    setActive(next.trim() === "" ? undefined : { section: 0, index: 0 });
  }

  function handleKey(event: KeyboardEvent) {
    // While an input method composes, the keys are its own.
    if (event.nativeEvent.isComposing) return;
    if (event.key === "Enter") {
      // It waits for the emoji, in the field itself.
      if (groups === undefined) return;
      // Enter is used up here even if nothing is active, so it never goes on to its default
      // action.
      event.preventDefault();
      if (chosen) choose(chosen);
      return;
    }
    // A key that leads nowhere new keeps its normal effect in the field, such as typing a letter
    // or moving the caret.
    const next = moveInGrid(shown, active, event.key);
    if (next === undefined || next === active) return;
    event.preventDefault();
    setActive(next);
  }

  return (
    <div
      ref={picker}
      className="message-emoji-picker"
      role="dialog"
      aria-label={t("이모지 선택")}
      tabIndex={-1}
    >
      <div className="message-emoji-picker-search">
        <SearchField
          label={t("이모지 검색")}
          clearLabel={t("검색 지우기")}
          value={query}
          onChange={search}
          onKeyDown={handleKey}
          isPending={groups === undefined}
          role="combobox"
          aria-expanded
          aria-controls={gridId}
          aria-activedescendant={active && `${gridId}-${active.section}-${active.index}`}
        />
        <SkinToneButton
          tone={tone}
          onChange={(next) => {
            // Stored for the next picker that opens; the state below redraws this one.
            rememberSkinTone(core, next);
            setTone(next);
            focusSearch();
          }}
        />
      </div>
      <div className="message-emoji-picker-tabs">
        {sections.map(({ id, title }, index) => (
          <button
            key={id}
            type="button"
            className="message-emoji-picker-tab"
            aria-label={title}
            title={title}
            aria-current={!isSearching && index === reached}
            onClick={({ detail }) => {
              // Also clears the active place, so it has to come before the call that sets one
              // below.
              search("");
              setReached(index);
              // The arrow keys lead on from its first emoji, in the field that hears them.
              if (detail === 0 && !isTouchScreen()) {
                // A click with a detail of 0 came from the keyboard, not from a pointer.
                setActive({ section: index, index: 0 });
                focusSearch();
              }
              // After a search the sections are not there yet.
              requestAnimationFrame(() => {
                // Counts on the grid having one child per section, in the order of the tabs. The
                // ref is read inside the frame because leaving a search mounts a new grid element.
                const section = grid.current?.children[index];
                if (section instanceof HTMLElement) grid.current?.scrollTo({ top: section.offsetTop });
              });
            }}
          >
            <IconDrawing glyph={sectionGlyphs[id]} />
          </button>
        ))}
      </div>
      {groups === undefined || shown[0]?.emojis.length === 0 ? (
        <p className="message-emoji-picker-empty" role="status">
          {/* The team's own may be on their way. */}
          {t(groups === undefined || status === "loading" ? "불러오는 중…" : "찾은 이모지가 없습니다.")}
        </p>
      ) : (
        <EmojiGrid
          key={isSearching ? "found" : "all"}
          ref={grid}
          id={gridId}
          label={t("이모지")}
          sections={shown}
          tone={tone}
          active={active}
          onActivate={setActive}
          onChoose={choose}
          onReach={setReached}
        />
      )}
      <div className="message-emoji-picker-foot">
        <span className="message-emoji-picker-preview">
          {chosen ? <EmojiImage emoji={chosen} tone={tone} /> : "\u{1F642}"}
        </span>
        <span className="message-emoji-picker-name">{chosen?.name ?? t("이모지를 선택하세요")}</span>
        <Button kind="quiet" small onClick={() => openCustomEmojis(core)}>
          {t("커스텀 이모지 관리")}
        </Button>
      </div>
    </div>
  );
}
