import {
  type ReactNode,
  type RefObject,
  Suspense,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from "react";
import { useTranslate } from "../../language/useTranslate";
import { beginWaiting } from "../../lib/waiting";
import { isWritable } from "../../ui/focus";
import { TypingAhead } from "../../ui/typing-ahead";
import { isPanelAwaited } from "../../ui/useDialogFocus";
import { useCore } from "../context";
import { useMissingConnection } from "./PendingScreen";
import { isStandingPanelShown } from "./view";

interface FieldSuspenseProps {
  /** Shows until the code has come. */
  fallback?: ReactNode;
  /** The panel that it fills, beside other fields: whoever writes in one of them goes on there. */
  panel?: RefObject<Element | null>;
  /** Called when people have gone on with something else before the code has come. */
  onGiveUp?: () => void;
  children: ReactNode;
}

const noSubscription = () => () => {};

/**
 * `Suspense` for a screen in which people write as soon as they have opened it: whoever types before its code has come finds
 * the letters in its field.
 */
export function FieldSuspense({ fallback, panel, onGiveUp, children }: FieldSuspenseProps) {
  const [typed, setTyped] = useState<TypingAhead>();
  const isComposing = useSyncExternalStore(typed?.subscribe ?? noSubscription, () => typed?.isComposing());
  useEffect(() => () => typed?.giveBack(false), [typed]);
  return (
    <Suspense
      fallback={
        <>
          <Awaited typed={typed} isBeside={panel !== undefined} onStart={setTyped} onGiveUp={onGiveUp} />
          {fallback}
        </>
      }
    >
      {children}
      {isComposing && <UnfinishedSyllable />}
      {typed && <Arrival typed={typed} panel={panel} />}
    </Suspense>
  );
}

interface AwaitedProps {
  typed: TypingAhead | undefined;
  isBeside: boolean;
  onStart: (typed: TypingAhead) => void;
  onGiveUp: (() => void) | undefined;
}

function Awaited({ typed, isBeside, onStart, onGiveUp }: AwaitedProps) {
  const t = useTranslate();
  const core = useCore();
  const [isMissing, setMissing] = useState(false);
  const start = useEffectEvent(() => {
    // What was left open comes back by itself: whoever reads or goes through the page by then goes on doing so.
    const isLeftOpen = isStandingPanelShown(core.state.view) && !isPanelAwaited;
    if (isBeside && (isLeftOpen || isWritable(document.activeElement))) return;
    onStart(new TypingAhead(t, typed?.getLetters()));
  });
  const giveUp = useEffectEvent(() => {
    if (onGiveUp === undefined) return;
    onGiveUp();
    core.fail("지금은 연결되어 있지 않습니다.");
  });
  useLayoutEffect(() => start(), []);
  useMissingConnection(() => setMissing(true));
  const leave = useEffectEvent(() => {
    if (!isMissing) onGiveUp?.();
  });
  // It ends before the field that has come takes the focus: that is not elsewhere.
  useLayoutEffect(() => {
    const isStillWaiting = beginWaiting();
    const notice = ({ target }: FocusEvent) => {
      const isElsewhere = target instanceof Element && isWritable(target) && !target.matches(".typing-ahead");
      if (isElsewhere && !isStillWaiting()) leave();
    };
    addEventListener("focusin", notice);
    return () => removeEventListener("focusin", notice);
  }, []);
  useEffect(() => {
    if (!isMissing) return;
    typed?.giveBack(false);
    const life = new AbortController();
    for (const type of ["keydown", "pointerdown"]) addEventListener(type, giveUp, { signal: life.signal });
    return () => life.abort();
  }, [typed, isMissing]);
  return null;
}

const never = new Promise<never>(() => {});

/** Holds the screen back: its field would cut the syllable in two. */
function UnfinishedSyllable(): ReactNode {
  return use(never);
}

function Arrival({ typed, panel }: { typed: TypingAhead; panel: FieldSuspenseProps["panel"] }) {
  // Where the field has taken the focus already, the next key must not come before the earlier ones.
  useLayoutEffect(() => {
    if (!typed.isFocused()) typed.handOn(panel?.current);
  }, [typed, panel]);
  useEffect(() => typed.handOn(panel?.current), [typed, panel]);
  return null;
}
