import { FileService } from '@/core/files/fileService';
import { microserviceRequestService } from '@/core/server/requestServices';

/** Requests the addresses of the pictures, videos and voice messages in threads. Another host responds to these requests. */
export const messageFiles = new FileService(microserviceRequestService);
