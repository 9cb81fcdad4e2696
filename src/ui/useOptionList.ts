import "./option-list.css";
import {
  type ComponentProps,
  type KeyboardEvent,
  type SyntheticEvent,
  useEffect,
  useId,
  useState,
} from "react";
import { wrapIndex } from "../lib/list-moves";
import { useEarlyEnter } from "./useEarlyEnter";

/** Whether the key press belongs to the list of suggestions rather than to the text. */
type HandleKey = (event: KeyboardEvent) => boolean;

interface OptionListOptions {
  /** The list's accessible name. */
  readonly label: string;
  /** What tells the options apart, in their order. */
  readonly keys: readonly string[];
  readonly query: string;
  /** What the query finds is still on its way. The options are those of an earlier one, and Enter takes none of them. */
  readonly isPending?: boolean;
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
  /** Keeps a key that chooses until there is something to choose from; tells whether it has to wait. */
  readonly holdEnter: (event: SyntheticEvent) => boolean;
  /** The option that Enter takes; none while it would have to wait. */
  readonly activeIndex: number | undefined;
}

export interface OptionProps {
  readonly id: string;
  readonly role: "option";
  readonly "aria-selected": boolean;
  readonly tabIndex: -1;
}

interface Active {
  readonly key: string | undefined;
  readonly query: string;
  /** The person has gone to it. */
  readonly isChosen: boolean;
}

/**
 * Suggestions that are chosen while the focus stays in a text field. Once `query` has found them the first one is active, and
 * stays so wherever it moves, until the person goes to another one or changes the query.
 */
export function useOptionList({
  label,
  keys,
  query,
  isPending = false,
  onChoose,
  id: givenId,
}: OptionListOptions): OptionList {
  const ownId = useId();
  const id = givenId ?? ownId;
  const count = keys.length;
  const holdEnter = useEarlyEnter(isPending);
  const [active, setActive] = useState<Active>({ key: undefined, query, isChosen: false });
  const first = isPending ? undefined : keys[0];
  const isOutdated = isPending ? active.key !== undefined && !active.isChosen : active.key === undefined;
  if (active.query !== query || (isOutdated && active.key !== first))
    setActive({ key: first, query, isChosen: false });
  // One that has gone leaves its place to the first.
  const index = active.key === undefined ? -1 : Math.max(0, keys.indexOf(active.key));
  const activeIndex = index === -1 || index >= count ? undefined : index;
  const activate = (next: number) => setActive({ key: keys[next], query, isChosen: true });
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
    if (event.nativeEvent.isComposing) return false;
    if (event.key === "Enter" && activeIndex === undefined && holdEnter(event)) return true;
    if (count === 0) return false;
    if (event.key === "ArrowDown") activate(wrapIndex(activeIndex ?? -1, 1, count));
    else if (event.key === "ArrowUp") activate(wrapIndex(activeIndex ?? 0, -1, count));
    else if (event.key === "Enter") {
      if (activeIndex !== undefined) onChoose(activeIndex);
    } else return false;
    event.preventDefault();
    return true;
  }

  return {
    handleKey,
    holdEnter,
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
        if (index !== undefined && index !== activeIndex) activate(index);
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
      "aria-selected": index === activeIndex,
      tabIndex: -1,
    }),
  };
}
