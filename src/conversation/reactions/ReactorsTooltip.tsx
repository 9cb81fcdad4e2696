/*
 * Joins the loading of the reactors to the tooltip that names them. The hook runs on every render,
 * even while nothing shows, so its state lasts as long as this component stays mounted; isShown
 * tells it whether somebody is looking.
 */
import type { ComponentProps } from "react";
import type { Message } from "../../contracts/messages";
import type { Reaction } from "../../contracts/reactions";
import { useTranslate } from "../../language/useTranslate";
import { Tooltip } from "../../ui/Tooltip";
import { describeReactors } from "./describe-reactors";
import { useReactors } from "./useReactors";

interface ReactorsTooltipProps extends Pick<ComponentProps<typeof Tooltip>, "anchor" | "id"> {
  message: Message;
  reaction: Reaction;
  isShown: boolean;
}

/** Who reacted with one emoji. While it does not show, it remembers them. */
export function ReactorsTooltip({ message, reaction, isShown, ...tooltip }: ReactorsTooltipProps) {
  const t = useTranslate();
  const reactors = useReactors(isShown, message, reaction);
  return isShown && <Tooltip {...tooltip}>{describeReactors(reactors, t)}</Tooltip>;
}
