/*
 * Draws one file of an upload: its name, and on request a thumbnail, its size and its date. The
 * texts come from the metadata that the File object carries, so its content isn't read for them. A
 * thumbnail does need the content, and borrows an object URL for as long as it shows that file.
 */
import { useEffect, useState } from 'react';
import { InternalSpaceBetween } from '#src/kit/layout/space-between/space-between';
import styles from './file-option.module.css';
import { formatFileDate, formatFileSize } from './file-texts';

export interface FileDisplay {
  showFileSize?: boolean;
  showFileLastModified?: boolean;
  /** For images only. */
  showFileThumbnail?: boolean;
}

interface FileOptionProps extends FileDisplay {
  file: File;
  i18nStrings: {
    formatFileSize?: (bytes: number) => string;
    formatFileLastModified?: (date: Date) => string;
  };
}

/** What is known of a file before anybody has read it. */
export function FileOption({ file, i18nStrings, ...shown }: FileOptionProps) {
  // The owner's formatter wins over the default. Neither is called for an empty file, whose size
  // is left out.
  const formatSize = i18nStrings.formatFileSize ?? formatFileSize;
  // A timestamp of 0 hides the date instead of showing the start of 1970.
  const formatDate = i18nStrings.formatFileLastModified ?? formatFileDate;
  return (
    <div className={styles.root}>
      {shown.showFileThumbnail && file.type.startsWith('image/') && <FileThumbnail file={file} />}
      <div className={styles.texts}>
        <InternalSpaceBetween size="xxxs" direction="vertical">
          <span>{file.name}</span>
          {shown.showFileSize && file.size > 0 && (
            <span className={styles.detail}>{formatSize(file.size)}</span>
          )}
          {shown.showFileLastModified && file.lastModified > 0 && (
            <span className={styles.detail}>{formatDate(new Date(file.lastModified))}</span>
          )}
        </InternalSpaceBetween>
      </div>
    </div>
  );
}

function FileThumbnail({ file }: { file: File }) {
  const [address, setAddress] = useState<string>();
  // Effects run after rendering, so the image has no address at first and gets it with the second
  // render.
  useEffect(() => {
    // The browser keeps the file in memory for as long as it has an address.
    const created = URL.createObjectURL(file);
    setAddress(created);
    // Revokes the address made by this very run, when the file changes or the thumbnail goes.
    // Reading the state here instead could release the wrong one.
    return () => URL.revokeObjectURL(created);
  }, [file]);
  return (
    <div className={styles.thumbnail} aria-hidden>
      <img className={styles.image} src={address} alt={file.name} />
    </div>
  );
}
