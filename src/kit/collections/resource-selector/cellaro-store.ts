/** What the owner's loaders bring. Dates are shown as they are given. */
export interface CellaroBucket {
  Name?: string;
  CreationDate?: string;
  Region?: string;
}

export interface CellaroObject {
  /** Within its folder. That of a folder ends in a slash. */
  Key?: string;
  LastModified?: string;
  /** In bytes. */
  Size?: number;
  IsFolder?: boolean;
}

export interface CellaroVersion {
  VersionId?: string;
  LastModified?: string;
  Size?: number;
}

export type FetchBuckets = () => Promise<readonly CellaroBucket[]>;

/** Brings what lies at a path of a bucket. The top level is the empty text. */
export type FetchObjects = (bucket: string, path: string) => Promise<readonly CellaroObject[]>;

export type FetchVersions = (bucket: string, path: string) => Promise<readonly CellaroVersion[]>;

export type SelectableItemsType = 'buckets' | 'objects' | 'versions';
