import { type ReactNode, useRef } from "react";

interface FileChooserProps {
  label?: string;
  accept?: string;
  multiple?: boolean;
  onChoose: (files: File[]) => void;
  children: (open: () => void) => ReactNode;
}

/** Lets the person choose files from this device, at the press of the button that it holds. */
export function FileChooser({ label, accept, multiple, onChoose, children }: FileChooserProps) {
  const input = useRef<HTMLInputElement>(null);
  return (
    <>
      <input
        ref={input}
        type="file"
        hidden
        aria-label={label}
        accept={accept}
        multiple={multiple}
        onChange={({ currentTarget }) => {
          const files = [...(currentTarget.files ?? [])];
          // The same file can be chosen again.
          currentTarget.value = "";
          if (files.length > 0) onChoose(files);
        }}
      />
      {children(() => input.current?.click())}
    </>
  );
}
