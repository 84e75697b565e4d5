import type { ServiceOperations, ServiceReply, ServiceRequest } from '#src/model/wire-operations';
import type { AccessRights } from '#src/model/wire-records';
import type { InputShape } from '../common/input-shape';
import type { SampleProject } from '../common/sample-projects';
import type { ErrorKind } from '../common/service-error';
import type { Person } from './plant/people';
import type { Plant } from './plant/plant';

type SignInOperation = 'StartSSOFederation' | 'FinishSSOFederation' | 'RevokeSSOSession';
export type PlantOperation = Exclude<keyof ServiceOperations, SignInOperation>;

/** Who asks, and what about. */
export interface Call {
  plant: Plant;
  person: Person;
  project: SampleProject;
  now: number;
  /** Of the address that the program reached the service under. */
  origin: string;
}

type PageMember = 'NextToken' | 'MaxResults';

interface Operation<Name extends PlantOperation> {
  takes: InputShape<Omit<ServiceRequest<Name>, PageMember>>;
  /** The rights that the caller needs at the location that the request is about. */
  rights: AccessRights;
  /** They are needed for the whole plant. */
  isForAll?: boolean;
  /** The list that is sent in pages: how long a page is, and how long one may be asked for. */
  pages?: { of: keyof ServiceReply<Name>; usual: number; most: number };
  /** How a request is refused that makes no sense; most operations call it invalid. */
  refusal?: ErrorKind;
  /** Milliseconds that the true service needs for it, where the program has to do something meanwhile. */
  duration?: number;
  answer: (input: ServiceRequest<Name>, call: Call) => ServiceReply<Name>;
}

export type Operations = { [Name in PlantOperation]: Operation<Name> };
