/*
 * Paints the whole card anew on each call, from the background and the priority stripe to the
 * texts, so nothing of the previous message remains. All positions are fixed for one canvas size.
 * Each text goes through `write`, which sets the style and has `cutText` shorten what is too wide.
 * Without a message the drawing ends after the waiting text, with no time and no arrow.
 */
import type { MessagePriority } from "../../contracts/messages";
import type { Translate } from "../../language/translate";
import { describeCard } from "./card-texts";
import type { MessagePipItem } from "./state";

const stripes: Record<MessagePriority, string> = {
  standard: "#26816d",
  important: "#d38a00",
  urgent: "#d14b4b",
};

interface Writing {
  x: number;
  y: number;
  colour: string;
  font: string;
  align?: CanvasTextAlign;
  /** What is longer ends in dots. */
  width?: number;
}

/** Draws a message on a canvas of 480 by 104 pixels. */
export function drawMessagePipCard(
  context: CanvasRenderingContext2D,
  serviceName: string,
  item: MessagePipItem | undefined,
  t: Translate,
): void {
  const { sender, initial, preview } = describeCard(serviceName, item, t);
  // The font is set before `cutText` runs, because `measureText` measures in the context's current
  // font.
  const write = (text: string, { x, y, colour, font, align = "start", width = Infinity }: Writing) => {
    context.fillStyle = colour;
    context.font = `${font} system-ui, sans-serif`;
    context.textAlign = align;
    context.fillText(cutText(context, text, width), x, y);
  };

  context.clearRect(0, 0, 480, 104);
  context.fillStyle = "#ffffff";
  context.fillRect(0, 0, 480, 104);
  context.fillStyle = stripes[item?.priority ?? "standard"];
  context.fillRect(0, 0, 6, 104);

  context.fillStyle = "#247662";
  context.beginPath();
  context.roundRect(20, 20, 64, 64, 18);
  context.fill();
  write(initial, { x: 52, y: 61, colour: "#ffffff", font: "800 28px", align: "center" });

  const heading = item ? `${sender} · ${item.title}` : serviceName;
  // This reaches to 350 at most. The time ends at 438 and is up to 82 wide, so it starts at 356 or
  // later and the two never touch.
  write(heading, { x: 100, y: 42, colour: "#17231f", font: "800 22px", width: 250 });
  write(preview, { x: 100, y: 74, colour: "#5d6b66", font: "400 21px", width: 338 });
  if (item === undefined) return;
  write(item.time, { x: 438, y: 42, colour: "#60736c", font: "500 17px", align: "end", width: 82 });
  write("›", { x: 452, y: 66, colour: "#247662", font: "700 32px" });
}

// A canvas itself would squeeze the letters until they fit.
function cutText(context: CanvasRenderingContext2D, text: string, width: number): string {
  if (context.measureText(text).width <= width) return text;
  // The limit of 100 keeps the number of measurements small for long texts. `Array.from` splits by
  // code point, so `pop` does not cut an emoji's surrogate pair in half.
  const characters = Array.from(text.slice(0, 100));
  while (context.measureText(`${characters.join("")}…`).width > width) characters.pop();
  return `${characters.join("")}…`;
}
