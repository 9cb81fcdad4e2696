import { useEffect, useState } from "react";

/** A picture that the person has picked and that is still on this device only. */
export function LocalImage({ file }: { file: File }) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    const ownUrl = URL.createObjectURL(file);
    setUrl(ownUrl);
    return () => URL.revokeObjectURL(ownUrl);
  }, [file]);
  return url && <img src={url} alt="" decoding="async" />;
}
