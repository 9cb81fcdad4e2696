import { useShallow } from "zustand/react/shallow";
import { useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { getComposedId, listDraftsElsewhere } from "./draft-list";
import { draftLists } from "./draft-state";

/** The conversations whose drafts the sidebar points to: the one in the composer on screen needs no sign. */
export function useDraftsElsewhere(): readonly string[] {
  const bootstrap = useSlice(({ team }) => team.bootstrap);
  const composedId = useSlice(getComposedId);
  // Every pause in typing changes a draft, but seldom which conversations have one.
  return useFeatureState(
    draftLists.conversations,
    useShallow(({ list }) => listDraftsElsewhere(list, bootstrap, composedId)),
  );
}
