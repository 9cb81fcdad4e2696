/*
 * Holds the wording for each kind of work item and the filters that sort the items by kind or
 * priority. The filter table is the one source for the buttons, their order, the tests and the
 * type of the chosen value.
 */
import type { TodayItem } from "../../../contracts/ai/today";
import type { BilingualText } from "../../../language/texts";

/**
 * The Record over the kinds makes a kind without a label a type error.
 */
export const todayItemKindLabels: Readonly<Record<TodayItem["kind"], BilingualText>> = {
  unread: ["읽지 않은 알림", "Unread"],
  important: ["중요 메시지", "Important"],
  reminder: ["오늘 리마인더", "Reminder"],
  saved: ["저장한 메시지", "Saved"],
  action_item: ["해야 할 일", "Action item"],
  open_question: ["미해결 질문", "Open question"],
  risk: ["위험 요소", "Risk"],
};

type Sorted = Pick<TodayItem, "kind" | "priority">;

/** Ways to look at the items, in their order on screen; an item may fit several. */
export const todayItemFilters = [
  { value: "all", label: ["전체", "All"], matches: () => true },
  {
    value: "todo",
    label: ["할 일", "To do"],
    matches: ({ kind }: Sorted) => ["action_item", "open_question", "reminder", "saved"].includes(kind),
  },
  { value: "urgent", label: ["긴급", "Urgent"], matches: ({ priority }: Sorted) => priority === "urgent" },
  { value: "risk", label: ["위험", "Risk"], matches: ({ kind }: Sorted) => kind === "risk" },
] as const;

export type TodayItemFilter = (typeof todayItemFilters)[number]["value"];
