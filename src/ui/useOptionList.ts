import "./option-list.css";
import {
  type ComponentProps,
  type KeyboardEvent,
  type SyntheticEvent,
  useEffect,
  useId,
  useState,
} from "react";
import { wrapIndex } from "../lib/list-order";

/** Whether the key press belongs to the list of suggestions rather than to the text. */
type HandleKey = (event: KeyboardEvent) => boolean;

interface OptionListOptions {
  /** The list's accessible name. */
  readonly label: string;
  /** What tells the options apart, in their order. */
  readonly keys: readonly string[];
  readonly query: string;
  readonly onChoose: (index: number) => void;
  /** The list's element id, where a screen needs a certain one; its options are `<id>-<index>`. */
  readonly id?: string;
}

interface OptionList {
  /** For the field: names the list and the active option. */
  readonly fieldProps: Record<string, string | boolean | undefined>;
  /** For the element around the options: handles the pointer for all of them, so that a move redraws two of them. */
  readonly listProps: ComponentProps<"div">;
  readonly optionProps: (index: number) => OptionProps;
  /** Arrows move, Enter chooses. Returns whether it took the key. */
  readonly handleKey: HandleKey;
  /** The option that Enter takes. */
  readonly activeIndex: number | undefined;
}

export interface OptionProps {
  readonly id: string;
  readonly role: "option";
  readonly "aria-selected": boolean;
  readonly tabIndex: -1;
}

/**
 * Suggestions that are chosen while the focus stays in a text field. The first option is active again whenever
 * `query` changes; until then the active one stays so wherever it moves.
 */
export function useOptionList({ label, keys, query, onChoose, id: givenId }: OptionListOptions): OptionList {
  const ownId = useId();
  const id = givenId ?? ownId;
  const count = keys.length;
  const [active, setActive] = useState({ key: keys[0], query });
  if (active.query !== query || (active.key === undefined && count > 0)) setActive({ key: keys[0], query });
  const current = Math.max(0, keys.indexOf(active.key ?? ""));
  const activate = (index: number) => setActive({ key: keys[index], query });
  const activeIndex = current < count ? current : undefined;
  const activeId = activeIndex === undefined ? undefined : `${id}-${activeIndex}`;

  useEffect(() => {
    if (activeId) document.getElementById(activeId)?.scrollIntoView({ block: "nearest" });
  }, [activeId]);

  /** The number of the option in which something happened. */
  function findOption({ target }: SyntheticEvent): number | undefined {
    const option = target instanceof Element ? target.closest('[role="option"]') : null;
    return option ? Number(option.id.slice(id.length + 1)) : undefined;
  }

  function handleKey(event: KeyboardEvent) {
    // While an input method composes, the keys are its own.
    if (event.nativeEvent.isComposing || count === 0) return false;
    if (event.key === "ArrowDown") activate(wrapIndex(current, 1, count));
    else if (event.key === "ArrowUp") activate(wrapIndex(current, -1, count));
    else if (event.key === "Enter") {
      if (activeIndex !== undefined) onChoose(activeIndex);
    } else return false;
    event.preventDefault();
    return true;
  }

  return {
    handleKey,
    activeIndex,
    fieldProps: {
      role: "combobox",
      autoComplete: "off",
      "aria-autocomplete": "list",
      "aria-expanded": count > 0,
      "aria-controls": id,
      "aria-activedescendant": activeId,
    },
    listProps: {
      id,
      role: "listbox",
      "aria-label": label,
      // Moving, not entering: a list that scrolls under a resting pointer keeps its active option.
      onPointerMove(event) {
        const index = findOption(event);
        if (index !== undefined && index !== current) activate(index);
      },
      // The focus stays in the field.
      onMouseDown: (event) => event.preventDefault(),
      onClick(event) {
        const index = findOption(event);
        if (index !== undefined) onChoose(index);
      },
    },
    optionProps: (index) => ({
      id: `${id}-${index}`,
      role: "option",
      "aria-selected": index === current,
      tabIndex: -1,
    }),
  };
}
