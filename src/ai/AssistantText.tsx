import { MarkdownMessage } from "../conversation/markdown/MarkdownMessage";

interface AssistantTextProps {
  text: string;
  /** How many sources the text can cite, each by its number from 0. */
  sourceCount?: number;
  onOpenSource?: (index: number) => void;
}

/** A source's number stays on the line of the word before it. */
const keepSourcesNear = (text: string) => text.replace(/ (?=\[\d+\]\(#ai-source-)/g, "\u00a0\u2060");

/**
 * Draws what a model wrote. Whoever wrote what it has read may have had a say in it: no picture is fetched, as its address
 * could carry off what was read, and nothing can be pressed but the given sources.
 */
export function AssistantText({ text, sourceCount = 0, onOpenSource }: AssistantTextProps) {
  return (
    <MarkdownMessage
      text={keepSourcesNear(text)}
      showImagePreviews={false}
      allowExternalLinks={false}
      aiSourceCount={sourceCount}
      onAiSourceClick={onOpenSource}
    />
  );
}
